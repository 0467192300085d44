import { createRef } from 'react'
import { delay } from '~/device/clock'
import { scrollerOf, titleBarHeight } from '~/ui/list/Scroller'
import { smoothScrollTo } from '~/ui/list/smoothScroll'

const maxTries = 6
const retryDelay = 300

/** Elements to which the page can scroll, or which a guide explains. Sections put the `ref` on them. */
export class SectionRefs {
  readonly share = createRef<HTMLDivElement>()
  readonly translate = createRef<HTMLDivElement>()
  readonly customerService = createRef<HTMLDivElement>()
  readonly bargain = createRef<HTMLDivElement>()
  readonly shippingFee = createRef<HTMLDivElement>()
  readonly recommended = createRef<HTMLDivElement>()

  /**
   * Scrolls until an element is right below the title bar, even if it isn't rendered yet, or if content above it grows meanwhile.
   */
  async scrollTo(name: 'recommended') {
    for (let tries = 0; tries < maxTries; tries++) {
      const section = this[name].current
      const scroller = scrollerOf(section)
      if (section && scroller) {
        const distance = section.getBoundingClientRect().top - scroller.getBoundingClientRect().top - titleBarHeight(scroller)
        const top = Math.max(0, Math.min(scroller.scrollTop + distance, scroller.scrollHeight - scroller.clientHeight))
        if (Math.abs(top - scroller.scrollTop) < 1) return
        smoothScrollTo(scroller, { top })
      }
      await delay(retryDelay)
    }
  }
}
