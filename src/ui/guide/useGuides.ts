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

async function showOne(offers: Offer[], { afterScroll, isAnswer }: GuideTiming, visit: AbortSignal) {
  const { guides } = await import('./guides')
  /** The response that the user isn't new may come while the guide waits. */
  const isDue = ([kind]: Offer) => userStore.isNewUser && shownGuides.value?.[guides[kind].key] !== true
  /** The next guide, if the user sees what it explains. `null`: this visit shows no more. */
  const findNext = () => {
    const offer = offers.find((each) => isDue(each) && drawnTargets(each).length)
    if (!offer) return undefined
    const targets = drawnTargets(offer)
    const layer = layers.stack.find(({ frame }) => targets[0] && frame?.contains(targets[0]))
    if (!layer) return undefined
    if (explainedPages.has(layer) && !isAnswer) return null
    if (afterScroll && !scrollerOf(targets[0])?.scrollTop) return undefined
    const spaceBelow = spaceBelowFor(guides[offer[0]])
    return targets.every((target) => isInView(target, spaceBelow))
      ? { offer, layer, place: targets.map(topOf).join() }
      : undefined
  }
  let previous: ReturnType<typeof findNext>
  while (!visit.aborted && offers.some(isDue)) {
    const next = findNext()
    if (next === null) return
    if (next && next.place === previous?.place) {
      const [kind, ...targets] = next.offer
      const show = async () => {
        // Another popup may have come first, and the user may have scrolled on.
        if (findNext()?.offer !== next.offer) return false
        explainedPages.add(next.layer)
        const { openGuide } = await loadOverlay()
        await openGuide(guides[kind], targets)
        shownGuides.set({ ...shownGuides.value, [guides[kind].key]: true })
        return true
      }
      const isShown = await queuePopup(show, { page: next.layer, load: loadOverlay, isPast: () => visit.aborted })
      if (isShown !== false) return
    }
    previous = next
    await delay(settlingTime)
  }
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
