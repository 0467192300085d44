import { observable } from 'mobx'
import { retryOnReconnect } from '~/stores/config/connection'
import type { ArtTable, Drawing } from './drawing'
import { firstScreen } from './firstScreen'

const tables = import.meta.glob<{ default: ArtTable }>('./tables/**/*.tsx')
const loaded = observable.map<string, ArtTable>({}, { deep: false })
const loading = new Set<string>()

/** `undefined` while the table is loading, `null` if the asset has no drawing. */
export function drawingOf(name: string): Drawing | null | undefined {
  const atStart = firstScreen[name]
  if (atStart) return atStart
  const path = tableOf(name)
  const table = loaded.get(path)
  if (!table) return load(path)
  return table[name] ?? null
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
