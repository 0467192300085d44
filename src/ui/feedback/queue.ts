import { observable, when } from 'mobx'
import { hasHandsFull } from '~/device/hands'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { type Layer, layers } from '~/navigation/layers'

interface Unasked {
  /** The page that it belongs to. Left out for what shows over the bare tabs. */
  over?: Pick<Layer, 'phase'>
  /** Gets the code and the pictures of all that will show. Nothing shows where that fails. */
  load?: () => Promise<unknown>
  /** Whether there is no point in it any more. */
  isPast?: () => boolean
}

/** What comes by itself, one after another. */
class Queue {
  private readonly waiting = observable.array<Unasked>([], { deep: false })
  private isOpen = false
  private holds = 0

  constructor() {
    makeState(this)
  }

  /** Whatever waits for another page holds up nothing here. */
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
          // What has just closed may lead on to a page, and the page below is drawn anew only now.
          await pause(0)
        } else if (hasHandsFull()) await pause(500)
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

/** Whether nothing lies over the page or is on its way there. A dialog that is just leaving may lead on to a page. */
const isBare = (page?: Pick<Layer, 'phase'>) =>
  layers.top === page &&
  page?.phase !== 'arriving' &&
  !layers.awaited.length &&
  layers.stack.every(({ phase }) => phase !== 'leaving')

/**
 * Shows what nobody has asked for, such as an advert, a gift or a guide: with all its pictures, once its page lies bare, the app works on
 * nothing and the user doesn't write, and never two at once. `show` resolves when it is closed again, as every opener does. Answers nothing
 * where it couldn't show before the user left that page.
 */
export async function showUnasked<Answer>(show: () => Promise<Answer>, visit: Unasked = {}): Promise<Answer | undefined> {
  try {
    await visit.load?.()
  } catch (error) {
    return void writeUserLog('not shown, since something of it is missing', error)
  }
  return queue.show(show, visit)
}

/** Lets nothing come by itself before `over` has settled: nobody who pays must be disturbed by an advert. */
export const holdQueueUntil = (over: Promise<unknown>) => void queue.holdUntil(over)
