import { observable, when } from 'mobx'
import { delay } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { isUserBusy } from '~/device/userActivity'
import { writeUserLog } from '~/device/userLog'
import { coverScreen } from '~/navigation/blindTaps'
import { type Layer, layers } from '~/navigation/layers'
import { type TabName, tabs } from '~/navigation/tabs'

interface PopupOptions {
  /** The page on which the popup may appear. By default, the tabs while no page is open. */
  page?: Pick<Layer, 'phase'>
  /** The only tab on which the popup may appear, if no page is open. */
  tab?: TabName
  /** Loads the popup's code and pictures. If that fails, the popup doesn't appear. */
  load?: () => Promise<unknown>
  isPast?: () => boolean
}

class Queue {
  private readonly waiting = observable.array<PopupOptions>([], { deep: false })
  private isOpen = false
  private holds = 0

  constructor() {
    makeState(this)
  }

  /** The next popup: the first whose page is uncovered. Those that wait for other pages don't delay it. */
  get next() {
    const isFree = !this.isOpen && !this.holds && layers.mayLeave()
    return isFree
      ? this.waiting.find(({ page, tab = tabs.current }) => isUncovered(page ?? layers.stack[0]) && tab === tabs.current)
      : undefined
  }

  async show<Result>(show: () => Promise<Result>, options: PopupOptions) {
    if (!(await this.waitForTurn(options))) return undefined
    coverScreen()
    try {
      return await show()
    } finally {
      this.isOpen = false
    }
  }

  private async waitForTurn(options: PopupOptions) {
    const isPast = () => options.page?.phase === 'leaving' || options.isPast?.() === true
    this.waiting.push(options)
    try {
      while (!isPast()) {
        if (this.next !== options) {
          await when(() => isPast() || this.next === options)
          // Waits a moment, since closing a dialog may open a page, and the page below isn't rendered yet.
          await delay(0)
        } else if (isUserBusy()) await delay(500)
        else {
          this.isOpen = true
          return true
        }
      }
      return false
    } finally {
      this.waiting.remove(options)
    }
  }

  async holdUntil(end: Promise<unknown>) {
    this.holds++
    await end.catch(() => {})
    this.holds--
  }
}

const queue = new Queue()

/** Whether a page is uncovered, and nothing is about to open there. While a dialog is closing, it may still open a page. */
const isUncovered = (page?: Pick<Layer, 'phase'>) =>
  layers.top === page &&
  page?.phase !== 'arriving' &&
  !layers.loadingLayers.length &&
  layers.stack.every(({ phase }) => phase !== 'leaving')

/**
 * Shows an advert, a gift or a guide that the user hasn't asked for, one at a time. It waits until its pictures are loaded, its
 * page is uncovered, and neither the app nor the user is busy. `show` must resolve when the popup closes. Returns nothing if the
 * user left the page first.
 */
export async function queuePopup<Result>(show: () => Promise<Result>, options: PopupOptions = {}): Promise<Result | undefined> {
  try {
    await options.load?.()
  } catch (error) {
    return void writeUserLog('not shown, since something of it is missing', error)
  }
  return queue.show(show, options)
}

export const holdPopupsUntil = (end: Promise<unknown>) => void queue.holdUntil(end)
