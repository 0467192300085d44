import { glideTo } from './glide'

const glide = 300

/** Glides to the end of a scrolling element, as it is after the next frame. Answers false when there was no way to go. */
export async function scrollListToEnd(element: HTMLElement | null) {
  await new Promise(requestAnimationFrame)
  if (!element || element.scrollTop + element.clientHeight >= element.scrollHeight - 1) return false
  glideTo(element, { top: element.scrollHeight })
  await new Promise((resolve) => setTimeout(resolve, glide))
  return true
}
