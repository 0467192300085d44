import { glideTo } from './glide'

const glide = 300

/** Scrolls smoothly to the end of an element, as it will be after the next frame. Answers `false` if it is there already. */
export async function scrollListToEnd(element: HTMLElement | null) {
  await new Promise(requestAnimationFrame)
  if (!element || element.scrollTop + element.clientHeight >= element.scrollHeight - 1) return false
  glideTo(element, { top: element.scrollHeight })
  await new Promise((resolve) => setTimeout(resolve, glide))
  return true
}
