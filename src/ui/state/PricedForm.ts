import { compareStructural, runInAction } from 'mobx'
import { isRefused, type Params } from '~/api/client/request'
import { makeState } from '~/device/makeState'
import { reportFailedReload } from '~/stores/reloads'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { withQuestions } from '~/ui/feedback/questions/serverPopup'

/**
 * Asks the back end for the figures that belong to the options. No answer means that the options can't be had,
 * and that the user has been told.
 */
type Ask<Options, Figures> = (options: Options, agreed: Params) => Promise<Figures | undefined>

/**
 * A form whose prices the back end works out: each change of the user's asks for new figures. One request runs at a time; later changes go
 * out with the next. A change that the back end refuses is taken back, so that in the end the figures belong to what is chosen.
 */
export class PricedForm<Options extends object, Figures> {
  /** The latest figures. The user can pay them while `isCurrent`. */
  value?: Figures
  /** Why there are no figures. */
  failure = ''
  /** No answer came when the figures were asked for again. */
  isStale = false
  /** What the user has chosen on the screen. */
  options: Options
  isAsking = false
  /** The user's choices for which the back end has worked out the latest figures. */
  private priced: Options
  /** What the user has changed since the running request was sent. */
  private since: Partial<Options> = {}
  private isDue = false
  private settled: Promise<void> = Promise.resolve()
  /** The form's page has closed, so nobody hears a late failure or question of the back end. */
  isOver = false

  /**
   * `follow` answers which options the new figures change, such as a coupon that has expired. What the user has
   * chosen since the request stays.
   */
  constructor(
    start: Options,
    private readonly ask: Ask<Options, Figures>,
    private readonly follow: (figures: Figures, options: Options) => Partial<Options> = () => ({}),
  ) {
    this.options = this.priced = start
    makeState(this)
  }

  /** Whether the figures belong to what the user has chosen. */
  get isCurrent() {
    return this.value !== undefined && !this.isAsking
  }

  /** Changes options, and resolves once the new figures are there or the change was taken back. */
  choose(change: Partial<Options>) {
    this.options = { ...this.options, ...change }
    this.since = { ...this.since, ...change }
    return this.refresh()
  }

  /**
   * Changes options for which the figures are known already, such as one of the lines that were priced together. The back end isn't
   * asked, unless a request is running.
   */
  chooseCovered(change: Partial<Options>) {
    if (this.isAsking) return this.choose(change)
    this.options = this.priced = { ...this.options, ...change }
    return this.settled
  }

  refresh() {
    this.failure = ''
    this.isStale = false
    this.isDue = true
    if (!this.isAsking) {
      this.isAsking = true
      this.settled = this.askUntilSettled()
    }
    return this.settled
  }

  private async askUntilSettled() {
    while (this.isDue) {
      const asked = this.options
      this.isDue = false
      this.since = {}
      const ask = (agreed: Params) => this.ask(asked, agreed).catch((error) => (this.isOver ? undefined : Promise.reject(error)))
      const write = await withQuestions(ask).then(
        (figures) => () => (figures === undefined ? this.doWithout() : this.take(figures, asked)),
        (error) => () => this.giveUp(error, asked),
      )
      if (this.isOver) return
      runInAction(() => {
        write()
        this.isAsking = this.isDue
      })
    }
  }

  dispose() {
    this.isOver = true
  }

  /** Takes figures from an answer, or some that were known before the back end was asked. */
  take(figures: Figures, asked = this.options) {
    this.value = figures
    this.isStale = false
    this.priced = { ...asked, ...this.follow(figures, asked) }
    this.goBack()
  }

  private doWithout() {
    this.goBack()
    if (this.value === undefined) this.failure = '还没有费用信息'
  }

  private goBack() {
    this.options = { ...this.priced, ...this.since }
  }

  private giveUp(error: unknown, asked: Options) {
    const isSame = compareStructural(asked, this.priced)
    if (isRefused(error) && isSame) this.value = undefined
    this.goBack()
    if (this.value === undefined) this.failure = messageOf(error)
    else if (isSame) reportFailedReload(error)
    else showToastMessage(messageOf(error))
    this.isStale = this.value !== undefined && !isRefused(error)
  }
}
