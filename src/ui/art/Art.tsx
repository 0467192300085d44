import { observer } from 'mobx-react-lite'
import type { SVGProps } from 'react'
import type { Drawing } from './drawing'
import { type ArtName, drawingOf } from './library'

const blank: Drawing = { width: 24, height: 24, content: null }
const fits = { whole: 'xMidYMid meet', cut: 'xMidYMid slice', stretch: 'none' }

interface PictureProps extends Omit<SVGProps<SVGSVGElement>, 'name' | 'ref'> {
  /** The picture's name for a screen reader. Leave it out for decoration. */
  label?: string
}

/** Has the drawing's own size, which `size-*`, `w-*` and `h-*` change. */
export const DrawingView = ({ drawing, label, ...props }: PictureProps & { drawing: Drawing }) => (
  <svg
    role="img"
    aria-label={label}
    aria-hidden={!label}
    width={drawing.width}
    height={drawing.height}
    viewBox={`0 0 ${drawing.width} ${drawing.height}`}
    preserveAspectRatio={fits[drawing.fit ?? 'whole']}
    {...props}
  >
    {drawing.content}
  </svg>
)

export const Art = observer(function Art({ name, ...props }: PictureProps & { name: ArtName }) {
  return <DrawingView drawing={drawingOf(name) ?? blank} {...props} />
})
