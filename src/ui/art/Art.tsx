import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import type { SVGProps } from 'react'
import type { ArtTable, Drawing } from './drawing'
import { firstScreen } from './firstScreen'

const tables = import.meta.glob<{ default: ArtTable }>('./tables/**/*.tsx')
const loaded = observable.map<string, ArtTable>({}, { deep: false })
const loading = new Set<string>()

const blank: Drawing = { width: 24, height: 24, content: null }
const fits = { whole: 'xMidYMid meet', cut: 'xMidYMid slice', stretch: 'none' }

interface ArtProps extends Omit<SVGProps<SVGSVGElement>, 'name' | 'ref'> {
  /** The asset's name, such as `assets/error/error_empty_cart.png`. */
  name: string
  /** What it says to those who cannot see it. Left out for mere decoration. */
  label?: string
}

/** Draws the picture of an asset's name. It has a size of its own; `size-*`, `w-*` and `h-*` change it. */
export const Art = observer(function Art({ name, label, ...props }: ArtProps) {
  const { width, height, content, fit = 'whole' } = drawingOf(name) ?? blank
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

/** Nothing while the table with the picture is on its way. */
function drawingOf(name: string): Drawing | undefined {
  const atStart = firstScreen[name]
  if (atStart) return atStart
  const path = tableOf(name)
  const table = loaded.get(path)
  if (!table) return load(path)
  const drawing = table[name]
  if (drawing) return drawing
  if (import.meta.env.DEV) console.warn(`No picture is drawn for ${name}: add it to src/ui/art/${path.slice(2)}`)
  return drawingOf('assets/unknown.png')
}

/** Tables lie as the assets do: `assets/order/truck.png` is in `tables/order.tsx`, one without a folder in `tables/common.tsx`. */
function tableOf(name: string) {
  const folders = name.split('/').slice(1, -1)
  for (; folders.length; folders.pop()) {
    const path = `./tables/${folders.join('/')}.tsx`
    if (tables[path]) return path
  }
  return './tables/common.tsx'
}

function load(path: string) {
  if (loading.has(path)) return undefined
  loading.add(path)
  tables[path]?.()
    .then((table) => loaded.set(path, table.default))
    .catch(() => loading.delete(path))
  return undefined
}
