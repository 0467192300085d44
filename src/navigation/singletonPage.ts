import { type Layer, layers } from './layers'

/**
 * For a page that is open only once. If it is open already, the others above it close, and it turns to what is wanted now. The page
 * registers itself by `openMyAuctionsPage.register(layer, turnTo)`; a page with nothing to turn to leaves `turnTo` out.
 */
export function singletonPage<Args extends unknown[]>(open: (...args: Args) => Promise<unknown>) {
  let known: { layer: Layer; turnTo: (...args: Args) => unknown } | undefined
  const openOrReturn = async (...args: Args) => {
    if (!known || known.layer.phase === 'leaving') return void (await open(...args))
    if (await layers.closeAllAbove(known.layer)) known.turnTo(...args)
  }
  return Object.assign(openOrReturn, {
    register: (layer: Layer, turnTo: (...args: Args) => unknown = () => {}) => {
      known = { layer, turnTo }
    },
  })
}
