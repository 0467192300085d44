import { Undo2 } from 'lucide-react'
import { toJS } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { PageHeading } from '~/navigation/PageHeading'
import { withLoading } from '~/ui/feedback/feedback'
import { unsavedChangesGuard } from '~/ui/feedback/questions/unsavedChangesGuard'
import { showIssue } from '~/ui/input/fields/FormValidation'
import { closeWithError } from '../choose'
import type { DrawOptions } from '../openers'
import { useObjectUrls } from '../useObjectUrls'
import { PenDrawing, pens } from './PenDrawing'
import { PenPaper } from './PenPaper'
import { redrawPhoto } from './redraw'

export default observer(function DrawPage({ photo, send, close, layer }: LayerProps<DrawOptions, File>) {
  const drawing = usePageState(() => new PenDrawing())
  const isUntouched = !drawing.strokes.length
  useEffect(() => {
    layer.beforeClose = unsavedChangesGuard(() => drawing.strokes.length > 0)
  }, [layer, drawing])
  const finish = async () => {
    const drawn = await withLoading(async () => {
      const redrawn = await redrawPhoto(photo, { strokes: toJS(drawing.strokes) })
      await send?.(redrawn)
      return redrawn
    })
    if (drawn) close(drawn)
  }
  return (
    <div className="flex min-h-0 flex-1 flex-col bg-black pt-[env(safe-area-inset-top)] pb-[env(safe-area-inset-bottom)] text-white">
      <PageHeading className="sr-only">标记图片</PageHeading>
      <header className="flex shrink-0 justify-between px-5 text-16">
        <button className="h-50 px-15" onClick={() => close()}>
          取消
        </button>
        <button
          className="h-50 px-15 font-semibold aria-disabled:opacity-40"
          aria-disabled={isUntouched}
          onClick={isUntouched ? () => showIssue(['photo', '请先在图片上标记']) : finish}
        >
          完成
        </button>
      </header>
      <Sheet drawing={drawing} photo={photo} onUnreadable={() => closeWithError(close)} />
      <footer className="flex shrink-0 items-center justify-between px-15 py-9">
        <div className="flex">
          {pens.map(({ name, color }) => (
            <button
              key={color}
              className="grid size-44 place-items-center"
              aria-label={name}
              aria-pressed={color === drawing.color}
              onClick={() => drawing.choose(color)}
            >
              <i
                className={`forced-color-adjust-none rounded-full ring-2 ring-white transition-[width,height] ${color === drawing.color ? 'size-26' : 'size-16'}`}
                style={{ background: color }}
              />
            </button>
          ))}
        </div>
        <button
          className="grid size-44 place-items-center disabled:opacity-40"
          aria-label="撤销"
          data-repeats
          disabled={isUntouched}
          onClick={drawing.undo}
        >
          <Undo2 size={24} />
        </button>
      </footer>
    </div>
  )
})

interface SheetProps {
  drawing: PenDrawing
  photo: File
  onUnreadable: () => void
}

const Sheet = observer(function Sheet({ drawing, photo, onUnreadable }: SheetProps) {
  const [url] = useObjectUrls([photo])
  const { size, strokes } = drawing
  return (
    <div className="relative min-h-0 flex-1">
      <img
        className="absolute size-full object-contain"
        src={url}
        alt=""
        onLoad={(event) => drawing.fit(event.currentTarget)}
        onError={onUnreadable}
      />
      {size && (
        <PenPaper pen={drawing} aria-label="在图片上涂画" viewBox={`0 0 ${size.width} ${size.height}`} className="absolute">
          {strokes.map(({ path, color, width }, index) => (
            <path key={index} d={path} stroke={color} strokeWidth={width} />
          ))}
        </PenPaper>
      )}
    </div>
  )
})
