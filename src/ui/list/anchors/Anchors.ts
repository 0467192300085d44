import { makeState } from '~/device/makeState'
import { glideTo } from '../glide'
import { scrollerOf } from '../Scroller'

/** The named sections of a scroller. An index beside it marks one of them. */
export class Anchors {
  private readonly sections = new Map<string, Element>()
  /** A chosen section stays marked until the user scrolls, even if it is too near the end to reach the top. */
  private isChosen = false

  constructor(public selected: string) {
    makeState(this)
  }

  /** Marks a section and scrolls to its start, also from further down in it. */
  choose(name: string) {
    this.selected = name
    const section = this.sections.get(name)
    const scroller = scrollerOf(section)
    if (!section || !scroller) return
    this.isChosen = true
    scroller.addEventListener('pointerdown', this.letUserLead, { once: true })
    scroller.addEventListener('wheel', this.letUserLead, { once: true, passive: true })
    scroller.addEventListener('keydown', this.letUserLead, { once: true })
    glideTo(scroller, { top: scroller.scrollTop + topOf(section) - topOf(scroller) })
  }

  /** Registers a section. Answers a function that removes it again. */
  add(name: string, section: Element) {
    const scroller = scrollerOf(section)
    this.sections.set(name, section)
    scroller?.addEventListener('scroll', this.markTop, { passive: true })
    return () => {
      this.sections.delete(name)
      if (!this.sections.size) scroller?.removeEventListener('scroll', this.markTop)
    }
  }

  private letUserLead() {
    this.isChosen = false
  }

  /** Marks the last section whose start has reached the top of the scroller. */
  private markTop() {
    if (this.isChosen) return
    const sections = Array.from(this.sections, ([name, section]) => ({ name, section, top: topOf(section) }))
    const line = topOf(scrollerOf(sections[0]?.section)) + 1
    // Sections register in any order, so they are sorted by where they are.
    const reached = sections.sort((a, b) => a.top - b.top).findLast(({ top }) => top <= line)
    if (reached) this.selected = reached.name
  }
}

const topOf = (element?: Element | null) => element?.getBoundingClientRect().top ?? 0
