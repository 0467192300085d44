import { compareStructural, runInAction } from 'mobx'
import { isRefused, type Params } from '~/api/road/request'
import { makeState } from '~/device/makeState'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { withQuestions } from '~/ui/feedback/questions/serverPopup'
import { missReload } from './reloads'

/** Nothing answered means that the change is not to be had, and that the user knows why. */
type Ask<Options, Figures> = (options: Options, agreed: Params) => Promise<Figures | undefined>

/**
 * A form whose prices the back end works out: each change asks for new figures. One request runs at a time; what is changed meanwhile
 * goes out with the next. A change that is refused goes back, so that in the end the figures always belong to what is chosen.
 */
export class Priced<Options extends object, Figures> {
  /** The latest figures. They can be paid while `isCurrent`. */
  value?: Figures
  /** Why there are none. */
  failure = ''
  /** The figures may be out of date, since no answer came when they were asked for again. */
  isBehind = false
  /** What is chosen on the screen. */
  options: Options
  isAsking = false
  /** What the figures were asked with. */
  private priced: Options
  /** What was changed since the running request left. */
  private since: Partial<Options> = {}
  private isDue = false
  private settled: Promise<void> = Promise.resolve()
  /** The page of the form is gone: nobody there reads what a late answer has to say, or to ask. */
  isOver = false

  /** `follow` tells what an answer changes in the choices, such as a coupon that has expired. It doesn't undo what was chosen since. */
  constructor(
    start: Options,
    private readonly ask: Ask<Options, Figures>,
    private readonly follow: (figures: Figures, options: Options) => Partial<Options> = () => ({}),
  ) {
    this.options = this.priced = start
    makeState(this)
  }

  /** The figures belong to what is chosen. */
  get isCurrent() {
    return this.value !== undefined && !this.isAsking
  }

  /** Answers once the figures for it are there, or once it went back. */
  choose(change: Partial<Options>) {
    this.options = { ...this.options, ...change }
    this.since = { ...this.since, ...change }
    return this.refresh()
  }

  /** Changes what the figures cover already, such as one of the lines that they price. Nothing is asked, unless a request is on its way. */
  chooseCovered(change: Partial<Options>) {
    if (this.isAsking) return this.choose(change)
    this.options = this.priced = { ...this.options, ...change }
    return this.settled
  }

  refresh() {
    this.failure = ''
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

  /** Takes over figures from an answer, or such as are known before anything is asked. */
  take(figures: Figures, asked = this.options) {
    this.value = figures
    this.isBehind = false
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
    else if (isSame) missReload(error)
    else showToastMessage(messageOf(error))
    this.isBehind = this.value !== undefined && !isRefused(error)
  }
}
