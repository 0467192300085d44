import { observer } from 'mobx-react-lite'
import type { SVGProps } from 'react'
import type { Drawing } from './drawing'
import { drawingOf } from './library'

const blank: Drawing = { width: 24, height: 24, content: null }
const fits = { whole: 'xMidYMid meet', cut: 'xMidYMid slice', stretch: 'none' }

interface ArtProps extends Omit<SVGProps<SVGSVGElement>, 'name' | 'ref'> {
  /** The asset's name, such as `assets/error/error_empty_cart.png`. */
  name: string
  /** The picture's name for a screen reader. Leave it out for decoration. */
  label?: string
}

/** Has its own size, which `size-*`, `w-*` and `h-*` change. */
export const Art = observer(function Art({ name, label, ...props }: ArtProps) {
  const drawing = drawingOf(name)
  if (drawing === null) return null
  const { width, height, content, fit = 'whole' } = drawing ?? blank
  return (
    <svg
      role="img"
      aria-label={label}
      aria-hidden={!label}
      width={width}
      height={height}
      viewBox={`0 0 ${width} ${height}`}
      preserveAspectRatio={fits[fit]}
      {...props}
    >
      {content}
    </svg>
  )
})
