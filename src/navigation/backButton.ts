import { compareStructural, reaction } from 'mobx'
import { pageUnload } from '~/device/pageUnload'
import { isPhoneApp } from '~/device/phone'
import { layers } from './layers'
import { tabs } from './tabs'

/** What a reload opens again. Undefined on the home tab with no page open: `index.html` then shows its snapshot. */
function currentTrail() {
  const trail = { ...layers.trail, tab: tabs.current }
  return trail.links.length || trail.tab !== 'home' ? trail : undefined
}

/**
 * For each of the app's own steps in the browser's history, up to the current one: the length of the history when it was added.
 */
let lengths: number[] = []
/** Length of the history when the app last added a step. If it is longer now, web pages in frames have added steps. */
let knownLength = 0
/**
 * The first step of the history when the app last added one. A full history no longer grows, but drops its first step for each
 * new one.
 */
let knownFirst: string | undefined
const firstStep = () => globalThis.navigation?.entries()[0]?.key

function noteHistory() {
  knownLength = history.length
  knownFirst = firstStep()
}

function markOwnStep(to: number) {
  noteHistory()
  lengths = [...lengths.slice(0, to), knownLength]
  history.replaceState({ level: to, lengths, trail: currentTrail() }, '')
}

function push(to: number) {
  history.pushState(null, '')
  markOwnStep(to)
}

/**
 * Goes from one of the app's own steps to another, past those that web pages added in their frames. Returns whether that step
 * still exists: a browser keeps only the last 50, and a web page may have pushed out all of the app's.
 */
function go(from: number, to: number) {
  const { navigation } = globalThis
  if (!navigation) return goByLength(from, to)
  const next = navigation.entries()[(navigation.currentEntry?.index ?? 0) + to - from]
  // `traverseTo` fails if the user goes elsewhere first. That does no harm, since `popstate` reports every step.
  if (next) navigation.traverseTo(next.key).committed?.catch(() => {})
  return Boolean(next)
}

/**
 * For Safari before 26.2 and Firefox before 147, which only know the length of the history. Adding a step drops all those ahead
 * of it, so that the length then says where the browser is. Can go, together with `lengths`, once hardly anyone has these
 * browsers, probably in 2028.
 */
function goByLength(from: number, to: number) {
  const nextLength = lengths[to + 1]
  if (to < from && nextLength) {
    history.pushState(history.state, '')
    noteHistory()
    history.go(Math.min(nextLength - 1 - knownLength, to - from - 1))
  } else history.go(to - from)
  return true
}

function onStepsInFrames(onSteps: (steps: number) => void) {
  const frames = new WeakSet<EventTarget>()
  let timer: ReturnType<typeof setInterval> | undefined
  const checkSteps = () => {
    const steps = Math.max(history.length - knownLength, firstStep() === knownFirst ? 0 : 1)
    if (steps > 0) onSteps(steps)
    else if (!document.querySelector('iframe')) clearInterval(timer)
  }
  const onFrameLoad = ({ target }: Event) => {
    if (!(target instanceof HTMLIFrameElement)) return
    if (frames.has(target)) onSteps(1)
    frames.add(target)
    clearInterval(timer)
    timer = setInterval(checkSteps, 100)
  }
  document.addEventListener('load', onFrameLoad, true)
}

/**
 * Keeps the browser's history one step deeper than the stack, so that the system's back button closes the top layer. On the root
 * page, the first press only calls `onLastStep`, and another one within two seconds leaves the app.
 */
export function watchBackButton(onLastStep = () => {}) {
  noteHistory()
  if (history.state?.lengths) lengths = history.state.lengths
  else markOwnStep(0)
  /** Number of the app's own step at which the browser is, or will be after the app's last move. */
  let index: number = history.state.level
  /** Returns `fallback` if Safari is at a step that a web page has added, since it then says nothing of the app's own steps. */
  const currentLevel = (fallback: number): number => history.state?.level ?? fallback
  /**
   * When a web page adds steps, the app adds one of its own after them, so that the next press of the back button reaches the
   * app. For each such step, the number of open layers.
   */
  let extraSteps: number[] = []
  /**
   * Browsers go back past steps on which the user did nothing. So the app adds its first step only after a tap or a key. On a
   * phone, the app goes back by itself, and skips none: see `stepBack`.
   */
  let isUsed = index > 0 || isPhoneApp
  const addSteps = (to: number) => {
    while (index < to) push(++index)
  }
  const moveTo = (to: number) => {
    if (go(index, to)) index = to
    else {
      index = 0
      markOwnStep(index)
      addSteps(to)
    }
  }
  const catchUp = () => {
    if (layers.isReopening || pageUnload.isUnderWay || index !== currentLevel(index)) return
    extraSteps = extraSteps.filter((depth) => depth <= layers.depth)
    const target = layers.depth + 1 + extraSteps.length
    if (isUsed || layers.depth) addSteps(target)
    if (index > target) moveTo(target)
    // Safari limits how often a page may do this.
    else if (!compareStructural(history.state?.trail, currentTrail()))
      history.replaceState({ ...history.state, trail: currentTrail() }, '')
  }
  const handleUse = () => {
    isUsed = true
    catchUp()
  }
  for (const event of ['click', 'keydown']) addEventListener(event, handleUse, { capture: true, once: true })
  onStepsInFrames((steps) => {
    extraSteps.push(layers.depth)
    catchUp()
    for (const layer of layers.stack) layer.onFrameSteps(steps)
  })
  addEventListener('popstate', () => {
    pageUnload.isUnderWay = false
    // If the browser doesn't say at which step it is, the user has gone back by one.
    const newIndex = currentLevel(Math.max(0, index - 1))
    for (let steps = index - newIndex; steps > 0; steps--) void layers.back()
    index = newIndex
    if (index || layers.depth || !layers.mayLeave()) return catchUp()
    onLastStep()
    setTimeout(() => !index && moveTo(1), 2000)
  })
  // When one page replaces another, the number of layers is soon the same again, and the history needn't change. The app also
  // waits because a press of the back button would count twice while the browser is still moving.
  reaction(
    () => [layers.depth, currentTrail(), layers.isReopening] as const,
    ([depth]) => void (depth < index ? setTimeout(catchUp) : catchUp()),
    { fireImmediately: true, equals: compareStructural },
  )
}

/** Does what a browser's back button does, for a phone that leaves this to the app. Returns whether there was a step to take. */
export function stepBack() {
  const isInApp = Boolean(history.state?.level)
  if (isInApp) history.back()
  return isInApp
}
