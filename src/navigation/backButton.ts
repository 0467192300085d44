import { reaction } from 'mobx'
import { layers } from './layers'

/** Goes as many steps of the app's own, however many its frames took. Fails where there is no such step, or no way to tell. */
async function leapOverFrames(steps: number) {
  const { navigation } = globalThis
  const { key } = navigation.entries()[(navigation.currentEntry?.index ?? 0) + steps] as NavigationHistoryEntry
  await navigation.traverseTo(key).committed
}

/**
 * Keeps the browser's history one step deeper than the stack, so that the system's back button closes the top layer.
 * On the root page the first press only runs `onLastStep`; another one within two seconds leaves the app.
 */
export function followBackButton(onLastStep = () => {}) {
  let travelling = false
  let arriving: ReturnType<typeof setTimeout>
  const level = () => (history.state?.level as number | undefined) ?? 0
  const travel = (steps: number) => {
    travelling = true
    history.go(steps)
    // The steps that a web page took within its frame lie in between, and are taken back without a word.
    arriving = setTimeout(() => leapOverFrames(steps).catch(goOn), 300)
  }
  const goOn = () => {
    travelling = false
    catchUp()
  }
  const catchUp = () => {
    if (travelling) return
    const wanted = layers.depth + 1
    for (let next = level() + 1; next <= wanted; next++) history.pushState({ level: next }, '')
    if (level() > wanted) travel(wanted - level())
  }
  addEventListener('popstate', () => {
    clearTimeout(arriving)
    const pressed = !travelling
    travelling = true
    if (pressed) while (layers.depth >= level() && layers.back());
    travelling = false
    if (level() || layers.depth) return catchUp()
    onLastStep()
    setTimeout(() => !level() && travel(1), 2000)
  })
  reaction(() => layers.depth, catchUp, { fireImmediately: true })
}
