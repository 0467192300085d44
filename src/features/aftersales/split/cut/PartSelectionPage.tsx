import { PencilLine } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { SingleSplitDetail } from '~/api/aftersales/split'
import { openOrderAction } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { unsavedChangesGuard } from '~/ui/feedback/questions/unsavedChangesGuard'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PhotoChooser } from '~/ui/photo/form/PhotoChooser'
import { PhotoRow } from '~/ui/photo/form/PhotoRow'
import { QueryView } from '~/ui/state/QueryView'
import { Skeleton } from '~/ui/state/skeletons'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import type { PartSelectionArgs } from '../openers'
import { PartSelection } from './PartSelection'

export default observer(function PartSelectionPage({ args, close, layer }: LayerProps<PartSelectionArgs>) {
  const part = usePageState(() => new PartSelection(args, close))
  useEffect(() => {
    layer.beforeClose = unsavedChangesGuard(() => part.pictures.length > 0)
  }, [layer, part])
  return (
    <Page background="bg-ground">
      <TitleBar title="单商品拆包裹" />
      <QueryView query={part.goods} fallbackAction={openOrderAction(args.order_sn)} skeleton={<PageSkeleton />}>
        {(goods) => <Marking goods={goods} part={part} onCancel={() => close()} />}
      </QueryView>
    </Page>
  )
})

const PageSkeleton = () => (
  <Skeleton>
    <Section>
      <i className="block aspect-square rounded-12 bg-mist" />
    </Section>
  </Skeleton>
)

interface MarkingProps {
  goods: SingleSplitDetail
  part: PartSelection
  onCancel: () => void
}

const Marking = observer(function Marking({ goods, part, onCancel }: MarkingProps) {
  const { pimgs, site_id, notice_rich } = goods
  const { pictures, index, setIndex, setPictures, upload } = part
  return (
    <>
      <Section>
        {pimgs.length ? (
          <PhotoChooser photos={pimgs} siteId={site_id} index={index} onIndex={setIndex} />
        ) : (
          <p className="grid aspect-square place-items-center rounded-12 bg-mist text-14 text-slate">暂无商品图片</p>
        )}
        <Button
          variant={pictures.length ? 'next' : 'primary'}
          className="mt-12 w-full px-8! text-14!"
          disabled={!pimgs.length}
          onClick={() => part.mark(goods)}
        >
          <PencilLine size={16} aria-hidden />
          选择卖家图片标记拆单商品
        </Button>
      </Section>
      <Section>
        <SectionHeader title={<span data-section="pictures">已上传图片</span>} />
        <div className="mt-9">
          <PhotoRow photos={pictures} onChange={setPictures} onAdd={upload} hint="标记商品或上传说明图片" />
        </div>
        {notice_rich && <HtmlContentView html={notice_rich} className="mt-12 text-13 text-slate leading-20" />}
      </Section>
      <BottomBar>
        <Button size="large" variant="secondary" onClick={onCancel}>
          取消
        </Button>
        <Button
          size="large"
          className="flex-1"
          issue={!pictures.length && ['pictures', '请先标记图片']}
          onClick={() => part.openPart(goods)}
        >
          填写包裹价格
        </Button>
      </BottomBar>
    </>
  )
})
