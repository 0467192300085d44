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

/** The app's own steps in the browser's history: one more than there are layers, so that a step back closes the top one. */
class AppHistory {
  /** Number of the step at which the browser is, or will be after the app's last move. */
  private step: number
  /**
   * When a web page adds steps, the app adds one of its own after them, so that the next press of the back button reaches the
   * app. For each such step, the number of open layers.
   */
  private stepsAfterFrames: number[] = []
  /**
   * Browsers go back past steps on which the user did nothing. So the app adds its first step only after a tap or a key. On a
   * phone, the app goes back by itself, and skips none: see `stepBack`.
   */
  private mayAddFirstStep: boolean

  constructor() {
    noteHistory()
    if (history.state?.lengths) lengths = history.state.lengths
    else markOwnStep(0)
    this.step = history.state.level
    this.mayAddFirstStep = this.step > 0 || isPhoneApp
  }

  /** Undefined in Safari at a step that a web page has added, since it then says nothing of the app's own steps. */
  private get browserStep(): number | undefined {
    return history.state?.level
  }

  private get isMoving() {
    return this.browserStep !== undefined && this.browserStep !== this.step
  }

  /** Adds or leaves steps until their number matches the open layers. */
  matchLayers = () => {
    if (layers.isReopening || pageUnload.isUnderWay || this.isMoving) return
    this.stepsAfterFrames = this.stepsAfterFrames.filter((depth) => depth <= layers.depth)
    const target = layers.depth + 1 + this.stepsAfterFrames.length
    if (this.mayAddFirstStep || layers.depth) this.addSteps(target)
    if (this.step > target) this.moveTo(target)
    // Safari limits how often a page may do this.
    else if (!compareStructural(history.state?.trail, currentTrail()))
      history.replaceState({ ...history.state, trail: currentTrail() }, '')
  }

  /**
   * When one page replaces another, the number of layers is soon the same again, and the history needn't change. The app also
   * waits because a press of the back button would count twice while the browser is still moving.
   */
  matchLayersSoon = () => {
    if (layers.depth < this.step) setTimeout(this.matchLayers)
    else this.matchLayers()
  }

  handleFirstUse = () => {
    this.mayAddFirstStep = true
    this.matchLayers()
  }

  handleStepsInFrames(steps: number) {
    this.stepsAfterFrames.push(layers.depth)
    this.matchLayers()
    for (const layer of layers.stack) layer.onFrameSteps(steps)
  }

  /** Closes layers after the user has gone back. Returns whether the browser is at the app's first step. */
  followBrowser() {
    // If the browser doesn't say at which step it is, the user has gone back by one.
    const newStep = this.browserStep ?? Math.max(0, this.step - 1)
    for (let steps = this.step - newStep; steps > 0; steps--) void layers.back()
    this.step = newStep
    return newStep === 0
  }

  returnFromFirstStep = () => {
    if (!this.step) this.moveTo(1)
  }

  private addSteps(to: number) {
    while (this.step < to) push(++this.step)
  }

  private moveTo(to: number) {
    if (go(this.step, to)) this.step = to
    else {
      this.step = 0
      markOwnStep(0)
      this.addSteps(to)
    }
  }
}

/**
 * Lets the system's back button close the top layer. On the root page, the first press only calls `onLastStep`, and another one
 * within two seconds leaves the app.
 */
export function watchBackButton(onLastStep = () => {}) {
  const appHistory = new AppHistory()
  for (const event of ['click', 'keydown']) addEventListener(event, appHistory.handleFirstUse, { capture: true, once: true })
  onStepsInFrames((steps) => appHistory.handleStepsInFrames(steps))
  addEventListener('popstate', () => {
    pageUnload.isUnderWay = false
    const isFirstStep = appHistory.followBrowser()
    if (!isFirstStep || layers.depth || !layers.mayLeave()) return appHistory.matchLayers()
    onLastStep()
    setTimeout(appHistory.returnFromFirstStep, 2000)
  })
  reaction(() => [layers.depth, currentTrail(), layers.isReopening], appHistory.matchLayersSoon, {
    fireImmediately: true,
    equals: compareStructural,
  })
}

/** Does what a browser's back button does, for a phone that leaves this to the app. Returns whether there was a step to take. */
export function stepBack() {
  const isInApp = Boolean(history.state?.level)
  if (isInApp) history.back()
  return isInApp
}
