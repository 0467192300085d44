import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { UploadedFile } from '~/api/content/upload'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PhotoChooser } from '~/ui/photo/form/PhotoChooser'
import { markPicture } from '~/ui/photo/markPicture'
import { Notes } from '~/ui/text/Notes'
import type { MarkArgs } from './openers'

export default observer(function MarkPage({ photos, site_id, close }: LayerProps<MarkArgs, UploadedFile>) {
  const [index, setIndex] = useState(0)
  const mark = async () => {
    const markedPhoto = await markPicture(photos[index] ?? '')
    if (markedPhoto) close(markedPhoto)
  }
  return (
    <Page background="bg-ground">
      <TitleBar title="选择商品图片" />
      {photos.length ? (
        <Section>
          <PhotoChooser photos={photos} siteId={site_id} index={index} onIndex={setIndex} />
          <SectionHeader title="请选择需要添加标记的商品图片" className="mt-18" />
          <Notes notes={notes} className="mt-9" />
        </Section>
      ) : (
        <p className="m-auto text-14 text-slate">暂无可标记的商品图片</p>
      )}
      <BottomBar>
        <Button size="large" variant="secondary" onClick={() => close()}>
          返回
        </Button>
        <Button size="large" className="flex-1" disabled={!photos.length} onClick={mark}>
          选择图片
        </Button>
      </BottomBar>
    </Page>
  )
})

const notes = [
  '请将需要丢弃的商品用标签或者圈定的方式标记出来。',
  '未标记商品保留在原包裹中。',
  '如您的标记有重复或与实际包裹内容不符，仓库将退回您的弃件。',
  '丢弃配件时，通常需要重新备案才可发送翔澜通物流。',
]
