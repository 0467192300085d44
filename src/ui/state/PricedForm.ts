import { compareStructural } from 'mobx'
import { isRefused, type Params } from '~/api/client/request'
import { makeState } from '~/device/makeState'
import { reportFailedReload } from '~/stores/reloads'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { withQuestions } from '~/ui/feedback/questions/serverPopup'

/** Requests the prices for the options. If it resolves with nothing, the options aren't available, and the user has been told. */
type FetchPrices<Options, Figures> = (options: Options, answers: Params) => Promise<Figures | undefined>

/** Without figures, the options aren't available. */
type Outcome<Figures> = { figures: Figures | undefined } | { error: unknown }

/**
 * A form whose prices the back end calculates. Each change requests new ones. Only one request runs at a time, and later changes
 * share the next one. Refused changes are undone, so that in the end the prices match the options.
 */
export class PricedForm<Options extends object, Figures> {
  /** The latest prices. Call `checkPrices` before the user pays them. */
  value?: Figures
  failure = ''
  /** The last reload of the prices failed without a response. */
  isStale = false
  options: Options
  isLoading = false
  /** The options for which the latest prices were calculated. */
  private pricedOptions: Options
  /** The user's changes since the running request was sent. */
  private newerChanges: Partial<Options> = {}
  private isDue = false
  /** Resolves with whether the user's last changes have stayed. */
  private lastResult = Promise.resolve(true)
  /** The user has already tapped on what the prices are for, such as a payment. */
  isChecking = false
  /** The form's page has closed, so late failures and questions are ignored. */
  isOver = false

  /** `adjustOptions` returns options that the new prices change, such as an expired coupon. The user's newer changes stay. */
  constructor(
    start: Options,
    private readonly fetchPrices: FetchPrices<Options, Figures>,
    private readonly adjustOptions: (figures: Figures, options: Options) => Partial<Options> = () => ({}),
  ) {
    this.options = this.pricedOptions = start
    makeState(this)
  }

  get isCurrent() {
    return this.value !== undefined && !this.isLoading
  }

  /** Resolves once the new prices are there or the change was undone, with whether it has stayed. */
  choose(change: Partial<Options>) {
    this.options = { ...this.options, ...change }
    this.newerChanges = { ...this.newerChanges, ...change }
    return this.refresh()
  }

  /**
   * Changes options whose prices are already known, such as to another shipping method of the same response. Sends no request,
   * unless one is running.
   */
  chooseWithoutReload(change: Partial<Options>) {
    if (this.isLoading) return this.choose(change)
    this.options = this.pricedOptions = { ...this.options, ...change }
    return this.lastResult
  }

  refresh() {
    this.failure = ''
    this.isStale = false
    this.isDue = true
    if (!this.isLoading) {
      this.isLoading = true
      this.lastResult = this.fetchUntilSettled()
    }
    return this.lastResult
  }

  /**
   * Waits for prices that are still loading, so that a tap on a button that needs them isn't lost. Returns whether the user can go
   * on: nothing was undone, and `sum` is still what it was when they tapped.
   */
  async checkPrices(sum: () => unknown = () => '') {
    const shownSum = sum()
    this.isChecking = true
    const isKept = !this.isLoading || (await this.lastResult)
    this.isChecking = false
    if (!isKept || this.value === undefined || this.isOver) return false
    if (sum() === shownSum) return true
    showToastMessage('金额有变化，请确认后再继续')
    return false
  }

  /** Repeats the request while the user changes options. Returns whether their last changes have stayed. */
  private async fetchUntilSettled() {
    let haveStayed = false
    while (this.isDue) {
      const { options } = this
      this.isDue = false
      this.newerChanges = {}
      const outcome = await this.fetchOutcome(options)
      if (this.isOver) return false
      haveStayed = this.applyOutcome(outcome, options)
    }
    return haveStayed
  }

  private async fetchOutcome(options: Options): Promise<Outcome<Figures>> {
    try {
      return { figures: await withQuestions((answers) => this.fetchWhileOpen(options, answers)) }
    } catch (error) {
      return { error }
    }
  }

  /** Once the page has closed, ignores refusals, which may contain questions. */
  private async fetchWhileOpen(options: Options, answers: Params) {
    try {
      return await this.fetchPrices(options, answers)
    } catch (error) {
      if (this.isOver) return undefined
      throw error
    }
  }

  /** Returns whether the changes have stayed. */
  private applyOutcome(outcome: Outcome<Figures>, options: Options) {
    let haveStayed = false
    if ('error' in outcome) haveStayed = this.handleError(outcome.error, options)
    else if (outcome.figures === undefined) this.handleMissingPrices()
    else {
      this.applyPrices(outcome.figures, options)
      haveStayed = true
    }
    // New prices may have changed the options, which requests prices again.
    this.isLoading = this.isDue
    return haveStayed
  }

  dispose() {
    this.isOver = true
  }

  applyPrices(figures: Figures, options = this.options) {
    this.value = figures
    this.isStale = false
    this.pricedOptions = { ...options, ...this.adjustOptions(figures, options) }
    this.restoreOptions()
  }

  private handleMissingPrices() {
    this.restoreOptions()
    if (this.value === undefined) this.failure = '还没有费用信息'
  }

  private restoreOptions() {
    this.options = { ...this.pricedOptions, ...this.newerChanges }
  }

  private handleError(error: unknown, options: Options) {
    const isSame = compareStructural(options, this.pricedOptions)
    if (isRefused(error) && isSame) this.value = undefined
    this.restoreOptions()
    if (this.value === undefined) this.failure = messageOf(error)
    else if (isSame) reportFailedReload(error)
    else showToastMessage(messageOf(error))
    this.isStale = this.value !== undefined && !isRefused(error)
    return isSame
  }
}
