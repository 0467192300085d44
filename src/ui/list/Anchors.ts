import { makeAutoObservable } from 'mobx'
import { glideTo } from './glide'
import { scrollerOf } from './Scroller'

interface AnchorsOptions {
  selected?: string
  /** Height of a bar that stays at the top and covers what scrolls under it. */
  barHeight?: number
  /** `false`: scrolling leaves the mark where it is. */
  follows?: boolean
}

/** Named sections of something that scrolls, one of them marked in the index or the tabs beside it. */
export class Anchors {
  selected: string
  private readonly barHeight: number
  private readonly follows: boolean
  private readonly sections = new Map<string, Element>()
  private watcher?: IntersectionObserver
  /** A chosen section stays marked until the user scrolls, even if it is too near the end to reach the top. */
  private isChosen = false

  constructor({ selected = '', barHeight = 0, follows = true }: AnchorsOptions = {}) {
    this.selected = selected
    this.barHeight = barHeight
    this.follows = follows
    makeAutoObservable<this, 'sections' | 'watcher' | 'isChosen'>(
      this,
      { sections: false, watcher: false, isChosen: false, add: false },
      { autoBind: true },
    )
  }

  /** Marks a section and scrolls to it. */
  choose(name: string) {
    this.selected = name
    const section = this.sections.get(name)
    const scroller = scrollerOf(section)
    if (!section || !scroller) return
    this.isChosen = true
    scroller.addEventListener('pointerdown', this.letUserLead, { once: true })
    scroller.addEventListener('wheel', this.letUserLead, { once: true, passive: true })
    const from = scroller.getBoundingClientRect()
    const to = section.getBoundingClientRect()
    glideTo(scroller, {
      top: scroller.scrollTop + to.top - from.top - this.barHeight,
      left: scroller.scrollLeft + to.left - from.left,
    })
  }

  /** Remembers where a section is. Answers how to forget it. */
  add(name: string, section: Element) {
    this.sections.set(name, section)
    if (this.follows) this.watcher ??= this.watchTop(scrollerOf(section))
    this.watcher?.observe(section)
    return () => {
      this.sections.delete(name)
      this.watcher?.unobserve(section)
      if (!this.sections.size) this.watcher = undefined
    }
  }

  private letUserLead() {
    this.isChosen = false
  }

  /** Marks whichever section comes to the line under the bar. */
  private watchTop(scroller: HTMLElement | null) {
    const below = this.barHeight + 1 - (scroller?.clientHeight ?? innerHeight)
    const mark = (looks: IntersectionObserverEntry[]) => {
      const reached = looks.findLast((look) => look.isIntersecting)?.target
      const name = [...this.sections].find(([, section]) => section === reached)?.[0]
      if (name !== undefined && !this.isChosen) this.selected = name
    }
    return new IntersectionObserver(mark, { root: scroller, rootMargin: `${-this.barHeight}px 0px ${below}px` })
  }
}
