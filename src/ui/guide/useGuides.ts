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
  /** The response that the user isn't new may come while the guide waits. */
  const isDue = ([kind]: Offer) => userStore.isNewUser && shownGuides.value?.[guides[kind].key] !== true
  const findNext = () => {
    const offer = offers.find((each) => isDue(each) && drawnTargets(each).length)
    return offer ? lookAt(offer, guides[offer[0]], timing) : 'notYet'
  }
  let previousPlace = ''
  while (!visit.aborted && offers.some(isDue)) {
    const next = findNext()
    if (next === 'enough') return
    if (next !== 'notYet' && next.place === previousPlace) {
      const show = async () => {
        // Another popup may have come first, and the user may have scrolled on.
        const current = findNext()
        const isStillNext = typeof current === 'object' && current.offer === next.offer
        if (isStillNext) await explain(next, guides[next.offer[0]])
        return isStillNext
      }
      const isShown = await queuePopup(show, { page: next.layer, load: loadOverlay, isPast: () => visit.aborted })
      if (isShown !== false) return
    }
    previousPlace = next === 'notYet' ? '' : next.place
    await delay(settlingTime)
  }
}

/** What the user sees on the page that a guide explains. */
interface View {
  offer: Offer
  layer: Layer
  /** Where the targets are. It changes while the user scrolls. */
  place: string
}

/** Returns 'notYet' if the user doesn't see the targets, and 'enough' if the page has already shown a guide. */
function lookAt(offer: Offer, guide: Guide, { afterScroll, isAnswer }: GuideTiming): View | 'notYet' | 'enough' {
  const targets = drawnTargets(offer)
  const layer = layers.stack.find(({ frame }) => targets[0] && frame?.contains(targets[0]))
  if (!layer) return 'notYet'
  if (explainedPages.has(layer) && !isAnswer) return 'enough'
  if (afterScroll && !scrollerOf(targets[0])?.scrollTop) return 'notYet'
  const spaceBelow = spaceBelowFor(guide)
  if (!targets.every((target) => isInView(target, spaceBelow))) return 'notYet'
  return { offer, layer, place: targets.map(topOf).join() }
}

async function explain({ offer: [, ...targets], layer }: View, guide: Guide) {
  explainedPages.add(layer)
  const { openGuide } = await loadOverlay()
  await openGuide(guide, targets)
  shownGuides.set({ ...shownGuides.value, [guide.key]: true })
}

const drawnTargets = ([, ...targets]: Offer) =>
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
