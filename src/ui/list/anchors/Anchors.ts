import { makeState } from '~/device/makeState'
import { scrollerOf, titleBarHeight } from '../Scroller'
import { smoothScrollTo } from '../smoothScroll'

interface AnchorsOptions {
  selected?: string
  /** `false`: scrolling doesn't change the selected section. */
  follows?: boolean
}

export class Anchors {
  selected: string
  private readonly follows: boolean
  private readonly sections = new Map<string, Element>()
  /** A chosen section stays selected until the user scrolls, even if it is too near the end to reach the top. */
  private isChosen = false

  constructor({ selected = '', follows = true }: AnchorsOptions = {}) {
    this.selected = selected
    this.follows = follows
    makeState(this)
  }

  choose(name: string) {
    this.selected = name
    const section = this.sections.get(name)
    const scroller = scrollerOf(section)
    if (!section || !scroller) return
    this.isChosen = true
    scroller.addEventListener('pointerdown', this.resumeMarking, { once: true })
    scroller.addEventListener('wheel', this.resumeMarking, { once: true, passive: true })
    scroller.addEventListener('keydown', this.resumeMarking, { once: true })
    const from = scroller.getBoundingClientRect()
    const to = section.getBoundingClientRect()
    smoothScrollTo(scroller, {
      top: scroller.scrollTop + to.top - from.top - titleBarHeight(scroller),
      left: scroller.scrollLeft + to.left - from.left,
    })
  }

  add(name: string, section: Element) {
    const scroller = scrollerOf(section)
    this.sections.set(name, section)
    if (this.follows) scroller?.addEventListener('scroll', this.markTop, { passive: true })
    if (this.follows && !this.selected) this.markTop()
    return () => {
      this.sections.delete(name)
      if (!this.sections.size) scroller?.removeEventListener('scroll', this.markTop)
    }
  }

  private resumeMarking() {
    this.isChosen = false
  }

  private markTop() {
    if (this.isChosen) return
    const sections = Array.from(this.sections, ([name, section]) => ({ name, section, top: topOf(section) }))
    const scroller = scrollerOf(sections[0]?.section)
    const line = topOf(scroller) + titleBarHeight(scroller) + 1
    // Sections register in any order, so they are sorted by position.
    const reached = sections.sort((a, b) => a.top - b.top).findLast(({ top }) => top <= line)
    if (reached) this.selected = reached.name
  }
}

const topOf = (element?: Element | null) => element?.getBoundingClientRect().top ?? 0
