import { reaction } from 'mobx'
import { departure } from '~/device/departure'
import { layers } from './layers'

/** How deep in the app's own history the browser stands. */
const level = () => (history.state?.level as number | undefined) ?? 0

const rename = (to: number) => history.replaceState({ level: to }, '')
const push = (to: number) => history.pushState({ level: to }, '')

/**
 * Goes so many steps of the app's own. Those that a web page took in its frame lie in between, and are leapt over where the browser can.
 * Answers whether there was anything to go to: a browser keeps the last 50 steps, and a web page may have taken them all.
 */
function go(steps: number) {
  const { navigation } = globalThis
  const next = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + steps]
  if (navigation && !next) return false
  // `traverseTo` fails when the user goes elsewhere first. The app hears of that step like of any other.
  if (next && document.querySelector('iframe')) navigation.traverseTo(next.key).committed?.catch(() => {})
  else history.go(steps)
  return true
}

/**
 * Keeps the browser's history one step deeper than the stack, so that the system's back button closes the top layer.
 * On the root page the first press only runs `onLastStep`; another one within two seconds leaves the app.
 */
export function followBackButton(onLastStep = () => {}) {
  /** Where the history stands, or will once it has gone where the app sent it. */
  let place = level()
  const climb = (to: number) => {
    while (place < to) push(++place)
  }
  const travel = (to: number) => {
    if (go(to - place)) place = to
    else {
      place = 0
      rename(place)
      climb(to)
    }
  }
  const catchUp = () => {
    if (departure.isUnderWay || place !== level()) return
    const wanted = layers.depth + 1
    climb(wanted)
    if (place > wanted) travel(wanted)
  }
  addEventListener('popstate', () => {
    departure.isUnderWay = false
    // Every step below the place that the app chose is the user's own.
    for (let steps = place - level(); steps > 0; steps--) void layers.back()
    place = level()
    if (place || layers.depth || !layers.mayLeave()) return catchUp()
    onLastStep()
    setTimeout(() => !place && travel(1), 2000)
  })
  // A page that takes the place of another one leaves the history as it is. While the browser travels, a press would count twice.
  reaction(
    () => layers.depth,
    (depth) => void (depth < place ? setTimeout(catchUp) : catchUp()),
    { fireImmediately: true },
  )
}
