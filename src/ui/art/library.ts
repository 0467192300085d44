import { observable } from 'mobx'
import { retryOnReconnect } from '~/stores/config/connection'
import type { ArtTable, Drawing } from './drawing'
import { firstScreen } from './firstScreen'

const tables = import.meta.glob<{ default: ArtTable }>('./tables/**/*.tsx')
const loaded = observable.map<string, ArtTable>({}, { deep: false })
const loading = new Set<string>()

/** Returns the drawing of an asset, or nothing while its table is loading. */
export function drawingOf(name: string): Drawing | undefined {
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

/**
 * Returns the table of an asset: `assets/order/truck.png` is in `tables/order.tsx`, assets without a folder are in
 * `tables/common.tsx`.
 */
export function tableOf(name: string) {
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
  retryOnReconnect(async () => loaded.set(path, (await tables[path]?.())?.default ?? {}))
  return undefined
}
