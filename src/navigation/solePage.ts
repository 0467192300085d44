import { type Layer, layers } from './layers'

/**
 * A page of which there is one: where it is open already, it comes back and turns to what is wanted now. The page registers itself:
 * `openWishesPage.register(layer, turnTo)`. Left out where there is nothing to turn to.
 */
export function solePage<Args extends unknown[]>(open: (...args: Args) => Promise<unknown>) {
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
