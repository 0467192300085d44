import { reaction } from 'mobx'
import { departure } from '~/device/departure'
import { layers } from './layers'

/** How long the history was with each of the app's own steps up to where the browser stands. */
let lengths: number[] = []
/** How long the history was when the app last took a step. A longer one holds steps of web pages. */
let known = 0
/** The first step of the history at that time. A full history doesn't grow any more, but forgets its first step for each new one. */
let knownFirst: string | undefined
const firstStep = () => globalThis.navigation?.entries()[0]?.key

function noteHistory() {
  known = history.length
  knownFirst = firstStep()
}

/** Names the step on which the browser stands by its place among the app's own. */
function rename(to: number) {
  noteHistory()
  lengths = [...lengths.slice(0, to), known]
  history.replaceState({ level: to, lengths }, '')
}

function push(to: number) {
  history.pushState(null, '')
  rename(to)
}

/**
 * Goes from one step of the app's own to another, over those that web pages took in their frames. Answers whether there was anything to
 * go to: a browser keeps the last 50 steps, and a web page may have taken them all.
 */
function go(from: number, to: number) {
  const { navigation } = globalThis
  if (!navigation) return goByLength(from, to)
  const next = navigation.entries()[(navigation.currentEntry?.index ?? 0) + to - from]
  // `traverseTo` fails when the user goes elsewhere first. The app hears of that step like of any other.
  if (next) navigation.traverseTo(next.key).committed?.catch(() => {})
  return Boolean(next)
}

/**
 * Safari before 26.2 and Firefox before 147 say only how many steps there are. One more drops those that lie ahead, and so their number
 * tells where the browser stands.
 */
function goByLength(from: number, to: number) {
  const above = lengths[to + 1]
  if (to < from && above) {
    history.pushState(history.state, '')
    noteHistory()
    history.go(Math.min(above - 1 - known, to - from - 1))
  } else history.go(to - from)
  return true
}

/** Tells whenever a web page has taken steps of its own within its frame, and how many. The browser counts them like any others. */
function onStepsInFrames(tell: (steps: number) => void) {
  const frames = new WeakSet<EventTarget>()
  let looking: ReturnType<typeof setInterval> | undefined
  const look = () => {
    const steps = Math.max(history.length - known, firstStep() === knownFirst ? 0 : 1)
    if (steps > 0) tell(steps)
    else if (!document.querySelector('iframe')) clearInterval(looking)
  }
  const hearLoad = ({ target }: Event) => {
    if (!(target instanceof HTMLIFrameElement)) return
    if (frames.has(target)) tell(1)
    frames.add(target)
    clearInterval(looking)
    looking = setInterval(look, 100)
  }
  document.addEventListener('load', hearLoad, true)
}

/**
 * Keeps the browser's history one step deeper than the stack, so that the system's back button closes the top layer.
 * On the root page the first press only runs `onLastStep`; another one within two seconds leaves the app.
 */
export function followBackButton(onLastStep = () => {}) {
  noteHistory()
  if (history.state?.lengths) lengths = history.state.lengths
  else rename(0)
  /** Where the history stands, or will once it has gone where the app sent it. */
  let place: number = history.state.level
  /** On a step that a web page took, Safari knows of none of the app's own. */
  const level = (unknown: number): number => history.state?.level ?? unknown
  /** The steps that the app took over those of web pages, so that the next press is told to it: how many layers were open at each. */
  let covers: number[] = []
  /** The back button skips a step on which the user did nothing before the next one came. So the first waits for a tap. */
  let isUsed = place > 0
  const climb = (to: number) => {
    while (place < to) push(++place)
  }
  const travel = (to: number) => {
    if (go(place, to)) place = to
    else {
      place = 0
      rename(place)
      climb(to)
    }
  }
  const catchUp = () => {
    if (departure.isUnderWay || place !== level(place)) return
    covers = covers.filter((depth) => depth <= layers.depth)
    const wanted = layers.depth + 1 + covers.length
    if (isUsed || layers.depth) climb(wanted)
    if (place > wanted) travel(wanted)
  }
  const begin = () => {
    isUsed = true
    catchUp()
  }
  for (const deed of ['click', 'keydown']) addEventListener(deed, begin, { capture: true, once: true })
  onStepsInFrames((steps) => {
    covers.push(layers.depth)
    catchUp()
    for (const layer of layers.stack) layer.hearStepsInFrames(steps)
  })
  addEventListener('popstate', () => {
    departure.isUnderWay = false
    // Every step below the place that the app chose is the user's own.
    const now = level(Math.max(0, place - 1))
    for (let steps = place - now; steps > 0; steps--) void layers.back()
    place = now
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
