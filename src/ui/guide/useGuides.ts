import { type RefObject, useEffect, useEffectEvent } from 'react'
import { jsonToObject } from '~/api/client/read'
import { delay } from '~/device/clock'
import { isRendered } from '~/device/isRendered'
import { loadOnce } from '~/device/loadOnce'
import { SharedPreferenceKey } from '~/device/preferences'
import { writeUserLog } from '~/device/userLog'
import { type Layer, layers } from '~/navigation/layers'
import { StoredValue } from '~/stores/storage/StoredValue'
import { userStore } from '~/stores/user/user'
import { queuePopup } from '~/ui/feedback/popupQueue'
import { scrollerOf } from '~/ui/list/Scroller'
import type { Guide, UserGuideKind } from './guides'

export const shownGuides = new StoredValue(SharedPreferenceKey.userGuideShowDict, jsonToObject)

export type GuideTarget = RefObject<Element | null>
type Offer = [kind: UserGuideKind, ...targets: GuideTarget[]]

interface GuideTiming {
  /** Waits until the page is scrolled, even if the target is visible from the start. */
  afterScroll?: boolean
  /** The guide explains what a tap has just opened, so it appears even if this visit has already shown one. */
  isAnswer?: boolean
}

/**
 * Explains a page to new users. Each visit shows one of the guides: the first that this phone hasn't shown yet. It waits until the
 * user has scrolled to its target and rests, since a page never scrolls by itself.
 */
export function useGuides(isReady: boolean, offers: Offer[], timing?: GuideTiming) {
  const offer = useEffectEvent(() => offerGuides(offers, timing))
  useEffect(() => (isReady ? offer() : undefined), [isReady])
}

/** Returns a function that ends the waiting. */
export function offerGuides(offers: Offer[], timing: GuideTiming = {}) {
  const visit = new AbortController()
  if (userStore.isNewUser) showOne(offers, timing, visit.signal).catch((error) => writeUserLog('user guide', error))
  return () => visit.abort()
}

/** How long a target must stay in its place before its guide appears, in milliseconds. */
const settlingTime = 300

/** Pages that have shown a guide. */
const explainedPages = new WeakSet<Layer>()

const loadOverlay = loadOnce(() => import('./GuideOverlay'))

async function showOne(offers: Offer[], timing: GuideTiming, visit: AbortSignal) {
  const { guides } = await import('./guides')
  const look = () => {
    // The response that the user isn't new may come while the guide waits.
    const dueOffers = offers.filter(([kind]) => userStore.isNewUser && shownGuides.value?.[guides[kind].key] !== true)
    if (!dueOffers.length) return 'enough'
    const offer = dueOffers.find(([, ...targets]) => drawnElements(targets).length)
    return offer ? lookAt(offer, guides[offer[0]], timing) : 'notYet'
  }
  const view = await waitForRest(look, visit)
  if (!view) return
  const show = async () => {
    // Another popup may have come first, and the user may have scrolled on.
    const current = look()
    if (typeof current === 'string' || current.guide !== view.guide) return 'scrolledOn'
    await explain(view)
    return 'shown'
  }
  const result = await queuePopup(show, { page: view.layer, load: loadOverlay, isPast: () => visit.aborted })
  if (result === 'scrolledOn') await showOne(offers, timing, visit)
}

/** What the user sees on the page that a guide explains. */
interface View {
  guide: Guide
  targets: GuideTarget[]
  layer: Layer
  /** Where the targets are. It changes while the user scrolls. */
  place: string
}

/** Waits until the user sees a guide's targets and has stopped scrolling. Returns nothing if they leave first. */
async function waitForRest(look: () => View | 'notYet' | 'enough', visit: AbortSignal) {
  let previousPlace = ''
  while (!visit.aborted) {
    const view = look()
    if (view === 'enough') return undefined
    if (view === 'notYet') previousPlace = ''
    else if (view.place === previousPlace) return view
    else previousPlace = view.place
    await delay(settlingTime)
  }
  return undefined
}

/** Returns 'notYet' if the user doesn't see the targets, and 'enough' if the page has already shown a guide. */
function lookAt([, ...targets]: Offer, guide: Guide, { afterScroll, isAnswer }: GuideTiming): View | 'notYet' | 'enough' {
  const elements = drawnElements(targets)
  const layer = layers.stack.find(({ frame }) => elements[0] && frame?.contains(elements[0]))
  if (!layer) return 'notYet'
  if (explainedPages.has(layer) && !isAnswer) return 'enough'
  if (afterScroll && !scrollerOf(elements[0])?.scrollTop) return 'notYet'
  const spaceBelow = spaceBelowFor(guide)
  if (!elements.every((element) => isInView(element, spaceBelow))) return 'notYet'
  return { guide, targets, layer, place: elements.map(topOf).join() }
}

async function explain({ guide, targets, layer }: View) {
  explainedPages.add(layer)
  const { openGuide } = await loadOverlay()
  await openGuide(guide, targets)
  shownGuides.set({ ...shownGuides.value, [guide.key]: true })
}

const drawnElements = (targets: GuideTarget[]) =>
  targets.flatMap(({ current }) =>
    current && isRendered(current) && !current.closest('[inert], [aria-hidden="true"]') ? [current] : [],
  )

const topOf = (element: Element) => element.getBoundingClientRect().top

/** Notes on one side can change to the other, but a guide with notes on both sides needs space for the lower one. */
const spaceBelowFor = ({ notes }: Guide) => (new Set(notes.map(({ side }) => side)).size > 1 ? 210 : 60)

/** Below the title bar and above the bottom bar. A target taller than the screen only has to fill most of it. */
function isInView(element: Element, spaceBelow: number) {
  if (element.closest('.title-bar, footer')) return true
  const [start, end] = [44, innerHeight - spaceBelow]
  const { top, bottom, height } = element.getBoundingClientRect()
  return Math.min(bottom, end) - Math.max(top, start) >= Math.min(height - 1, (end - start) * 0.7)
}
