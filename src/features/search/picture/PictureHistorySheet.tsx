import { ImageOff } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { pictureHistory } from '~/stores/search/pictureHistory'
import { announce } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { toggled } from '~/ui/input/choices/option'
import { CancelDeleteBar } from '~/ui/input/FilterSheetButtonBar'
import { BottomBar } from '~/ui/layout/BottomBar'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { useObjectUrls } from '~/ui/photo/useObjectUrls'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { Query } from '~/ui/state/Query'

async function readHistory() {
  const read = async (key: string) => ({ key, photo: await pictureHistory.read(key) })
  const all = await Promise.all(pictureHistory.keys.map(read))
  return all.flatMap(({ key, photo }) => (photo ? { key, photo } : []))
}

export default observer(function PictureHistorySheet({ close }: LayerProps<object, string>) {
  const [historyQuery] = useState(() => new Query(readHistory))
  const [isEditing, setIsEditing] = useState(false)
  const [chosenKeys, setChosenKeys] = useState<string[]>([])
  const pictures = historyQuery.value?.filter(({ key }) => pictureHistory.keys.includes(key))
  const mark = (key: string) => setChosenKeys(toggled(chosenKeys, key))
  const finish = (isConfirmed: boolean) => {
    setIsEditing(false)
    if (!isConfirmed) return
    void pictureHistory.remove(chosenKeys)
    if (chosenKeys.length) announce('已删除')
    setChosenKeys([])
  }
  return (
    <>
      <SheetTitleBar title="搜索图片历史" onClose={close} />
      <div className="flex min-h-[45vh] flex-col">
        {pictures?.length === 0 && (
          <EmptyStateView picture="history" text="还没有搜索过图片" action={{ text: '选择图片', act: () => close('') }} />
        )}
        <ul className="grid grid-cols-3 gap-5 px-15 pb-15">
          {pictures?.map(({ key, photo }, index) => (
            <li key={key} className="relative aspect-square overflow-hidden rounded-9 bg-mist">
              <FormerPicture photo={photo} name={`第${index + 1}张图片`} onClick={() => (isEditing ? mark(key) : close(key))} />
              {isEditing && (
                <span className="absolute top-6 right-6 grid rounded-full bg-white/80">
                  <CheckBox
                    ariaLabel={`选择第${index + 1}张图片`}
                    checked={chosenKeys.includes(key)}
                    onChange={() => mark(key)}
                  />
                </span>
              )}
            </li>
          ))}
        </ul>
      </div>
      {pictures && pictures.length > 0 && (
        <BottomBar>
          {isEditing ? (
            <CancelDeleteBar onAnswer={finish} />
          ) : (
            <Button variant="secondary" className="flex-1" onClick={() => setIsEditing(true)}>
              编辑
            </Button>
          )}
        </BottomBar>
      )}
    </>
  )
})

function FormerPicture({ photo, name, onClick }: { photo: File; name: string; onClick: () => void }) {
  const [url] = useObjectUrls([photo])
  return (
    <button className="size-full active:opacity-70" aria-label={name} onClick={onClick}>
      <RetryNetworkImage imageUrl={url} className="size-full" fallback={broken} />
    </button>
  )
}

const broken = (
  <span className="grid justify-items-center gap-4 text-12 text-slate">
    <ImageOff size={20} aria-hidden />
    图片加载失败
  </span>
)
