import { observable, when } from 'mobx'
import { makeState } from '~/device/makeState'
import { isUserBusy } from '~/device/userActivity'
import { writeUserLog } from '~/device/userLog'
import { type Layer, layers } from '~/navigation/layers'

interface Unasked {
  /** The page over which the advert, gift or guide may show. Left out, it shows over the tabs while no page is open. */
  over?: Pick<Layer, 'phase'>
  /** Loads the code and the pictures of what is to show. If that fails, it doesn't show. */
  load?: () => Promise<unknown>
  /** Whether it is too late to show this advert, gift or guide. */
  isPast?: () => boolean
}

/** The adverts, gifts and guides that wait to show, one after another. */
class Queue {
  private readonly waiting = observable.array<Unasked>([], { deep: false })
  private isOpen = false
  private holds = 0

  constructor() {
    makeState(this)
  }

  /** The next one to show: the first whose page has nothing over it. Those that wait for other pages hold up nobody. */
  get next() {
    const isFree = !this.isOpen && !this.holds && layers.mayLeave()
    return isFree ? this.waiting.find(({ over }) => isBare(over ?? layers.stack[0])) : undefined
  }

  async show<Answer>(show: () => Promise<Answer>, visit: Unasked) {
    if (!(await this.comesToShow(visit))) return undefined
    try {
      return await show()
    } finally {
      this.isOpen = false
    }
  }

  private async comesToShow(visit: Unasked) {
    const isPast = () => visit.over?.phase === 'leaving' || visit.isPast?.() === true
    this.waiting.push(visit)
    try {
      while (!isPast()) {
        if (this.next !== visit) {
          await when(() => isPast() || this.next === visit)
          // Waits a moment, since closing a dialog may open a page, and the page below is only now drawn again.
          await pause(0)
        } else if (isUserBusy()) await pause(500)
        else {
          this.isOpen = true
          return true
        }
      }
      return false
    } finally {
      this.waiting.remove(visit)
    }
  }

  async holdUntil(over: Promise<unknown>) {
    this.holds++
    await over.catch(() => {})
    this.holds--
  }
}

const queue = new Queue()

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

/** Whether nothing lies over a page, and nothing is about to open there. While a dialog is still closing, it may open a page. */
const isBare = (page?: Pick<Layer, 'phase'>) =>
  layers.top === page &&
  page?.phase !== 'arriving' &&
  !layers.awaited.length &&
  layers.stack.every(({ phase }) => phase !== 'leaving')

/**
 * Shows something that the user hasn't asked for, such as an advert, a gift or a guide. It waits until its pictures are loaded, nothing
 * lies over its page, the app isn't working and the user isn't writing; two never show at once. `show` resolves when it is closed again, as
 * every opener does. Returns nothing if the user left that page before.
 */
export async function queuePopup<Answer>(show: () => Promise<Answer>, visit: Unasked = {}): Promise<Answer | undefined> {
  try {
    await visit.load?.()
  } catch (error) {
    return void writeUserLog('not shown, since something of it is missing', error)
  }
  return queue.show(show, visit)
}

/** Holds back adverts, gifts and guides until `over` has settled, such as while the user pays. */
export const holdPopupsUntil = (over: Promise<unknown>) => void queue.holdUntil(over)
