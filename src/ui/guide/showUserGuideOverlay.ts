import type { RefObject } from 'react'
import { jsonToObject } from '~/api/client/read'
import { isRendered } from '~/device/isRendered'
import { loadOnce } from '~/device/loadOnce'
import { SharedPreferenceKey } from '~/device/preferences'
import { untilUserIsFree } from '~/device/userActivity'
import { writeUserLog } from '~/device/userLog'
import { layers } from '~/navigation/layers'
import { offByDefault, StoredValue } from '~/stores/storage/StoredValue'
import { userStore } from '~/stores/user/user'
import { queuePopup } from '~/ui/feedback/popupQueue'
import { scrollerOf, titleBarHeight } from '~/ui/list/Scroller'
import { smoothScrollTo } from '~/ui/list/smoothScroll'
import type { Guide, UserGuideKind } from './guides'

export const shownGuides = new StoredValue(SharedPreferenceKey.userGuideShowDict, jsonToObject)
export const knowsPictureSearch = new StoredValue(SharedPreferenceKey.guideSearchPic, offByDefault)

const wasShown = ({ key }: Guide) => (key ? shownGuides.value?.[key] === true : knowsPictureSearch.value)
const remember = ({ key }: Guide) => (key ? shownGuides.set({ ...shownGuides.value, [key]: true }) : knowsPictureSearch.set(true))

export type GuideTarget = RefObject<Element | null>

interface Audience {
  /** Shows the guide to existing users, too. */
  isForAll?: boolean
}

/**
 * Explains the targets to a new user, once on each phone, after any earlier guide or popup. Resolves when the guide has closed or
 * isn't due. Call it when the targets are visible.
 */
export async function showUserGuideOverlay(kind: UserGuideKind, targets: GuideTarget[], { isForAll }: Audience = {}) {
  if (!isForAll && !userStore.isNewUser) return
  const over = layerOf(targets) ?? layers.page
  try {
    const { guides } = await import('./guides')
    const guide: Guide = guides[kind]
    if (!wasShown(guide)) await queuePopup(() => showWhenInSight(guide, targets), { over, load: loadOverlay })
  } catch (error) {
    writeUserLog(`user guide ${kind}`, error)
  }
}

const layerOf = (targets: GuideTarget[]) =>
  layers.stack.find(({ frame }) => targets.some(({ current }) => current && frame?.contains(current)))

const loadOverlay = loadOnce(() => import('./GuideOverlay'))

async function showWhenInSight(guide: Guide, targets: GuideTarget[]) {
  if (wasShown(guide) || !targets.some(isInSight)) return
  const { openGuide } = await loadOverlay()
  await scrollGuideTargetIntoView(targets, guide.notes.some(({ side }) => side === 'below') ? 260 : 98)
  // Waits until the user is idle. The guide would take their next tap, or cover what the last one opens.
  await untilUserIsFree()
  if (!targets.some(isInSight) || layers.awaited.length) return
  await openGuide(guide, targets)
  remember(guide)
}

function isInSight({ current }: GuideTarget) {
  return Boolean(current && isRendered(current) && !current.closest('[inert], [aria-hidden="true"]'))
}

async function scrollGuideTargetIntoView(targets: GuideTarget[], spaceBelow: number) {
  const target = targets.find(isInSight)?.current
  // A sheet without a list scrolls as a whole.
  const scroller = scrollerOf(target) ?? target?.closest('[role=dialog] > *')
  if (!target || !scroller) return
  const place = target.getBoundingClientRect()
  const view = scroller.getBoundingClientRect()
  const tooLow = place.bottom - (innerHeight - spaceBelow)
  const tooHigh = place.top - view.top - titleBarHeight(scroller)
  const way = tooLow > 0 ? tooLow : Math.min(0, tooHigh)
  if (Math.abs(way) < 1) return
  smoothScrollTo(scroller, { top: scroller.scrollTop + way })
  await new Promise((settled) => {
    scroller.addEventListener('scrollend', settled, { once: true })
    setTimeout(settled, 600)
  })
}
