import { type Layer, layers } from './layers'

/**
 * For a page that is open only once. If it is already open, everything above it closes, and `onReopen` is called with the new
 * arguments. The page registers itself by `openMyAuctionsPage.register(layer, onReopen)`.
 */
export function singletonPage<Args extends unknown[]>(
  open: ((...args: Args) => Promise<unknown>) & { load: () => Promise<unknown> },
) {
  let current: { layer: Layer; onReopen: (...args: Args) => unknown } | undefined
  const openOrReturn = async (...args: Args) => {
    if (!current || current.layer.phase === 'leaving') return void (await open(...args))
    if (await layers.closeAllAbove(current.layer)) current.onReopen(...args)
  }
  return Object.assign(openOrReturn, {
    load: open.load,
    register: (layer: Layer, onReopen: (...args: Args) => unknown = () => {}) => {
      current = { layer, onReopen }
    },
  })
}
