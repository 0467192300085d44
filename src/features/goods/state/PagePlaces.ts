import { createRef } from 'react'
import { glideTo } from '~/ui/list/glide'
import { scrollerOf, titleBarHeight } from '~/ui/list/Scroller'

const mostTries = 6
const way = 300

/** What the page leads to or explains to newcomers. Sections hand the `ref` to the element that stands for it. */
export class PagePlaces {
  readonly share = createRef<HTMLDivElement>()
  readonly translate = createRef<HTMLDivElement>()
  readonly customerService = createRef<HTMLDivElement>()
  readonly bargain = createRef<HTMLDivElement>()
  readonly shippingFee = createRef<HTMLDivElement>()
  /** 大家都在买. */
  readonly recommended = createRef<HTMLDivElement>()

  /** Scrolls until the place stands under the bar, also when it is still to be drawn, or what lies above it grows on the way. */
  async leadTo(name: 'recommended') {
    for (let tries = 0; tries < mostTries; tries++) {
      const place = this[name].current
      const scroller = scrollerOf(place)
      if (place && scroller) {
        const distance = place.getBoundingClientRect().top - scroller.getBoundingClientRect().top - titleBarHeight(scroller)
        const top = Math.max(0, Math.min(scroller.scrollTop + distance, scroller.scrollHeight - scroller.clientHeight))
        if (Math.abs(top - scroller.scrollTop) < 1) return
        glideTo(scroller, { top })
      }
      await new Promise((resolve) => setTimeout(resolve, way))
    }
  }
}
