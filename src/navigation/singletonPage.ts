import { type Layer, layers } from './layers'

/**
 * For a page that is open only once. If it is already open, everything above it closes, and `onReopen` is called with the new
 * arguments. The page registers itself by `openMyAuctionsPage.register(layer, onReopen)`.
 */
export function singletonPage<Args extends unknown[]>(open: (...args: Args) => Promise<unknown>) {
  let known: { layer: Layer; onReopen: (...args: Args) => unknown } | undefined
  const openOrReturn = async (...args: Args) => {
    if (!known || known.layer.phase === 'leaving') return void (await open(...args))
    if (await layers.closeAllAbove(known.layer)) known.onReopen(...args)
  }
  return Object.assign(openOrReturn, {
    register: (layer: Layer, onReopen: (...args: Args) => unknown = () => {}) => {
      known = { layer, onReopen }
    },
  })
}
