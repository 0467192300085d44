import { compareStructural, makeAutoObservable, observableRef } from 'mobx'
import type { CheckoutPreview } from '~/api/checkout/checkout'
import { ApiError } from '~/api/road/request'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

/** The choices that change the price. */
export interface PricedChoices {
  pay_id: string
  /** Empty until the user has chosen one by himself. */
  user_coupon_id: string
  use_coupon: boolean
  purchase_together: boolean
  use_balance_deduct: boolean
  /** The services of a goods that isn't in the cart, in JSON. */
  vas_options?: string
}

/**
 * What the back end would take for an order. Each choice asks anew. Only the newest preview counts, and a choice that could not be priced
 * is taken back: what is on the screen is always what would be ordered.
 */
export class Pricing {
  preview?: CheckoutPreview
  /** Why there is no preview at all. */
  failure = ''
  private readonly answer = new NewestAnswer()
  /** What the shown preview was asked with. */
  private priced

  constructor(
    public choices: PricedChoices,
    private readonly ask: (choices: PricedChoices) => Promise<CheckoutPreview>,
    private readonly onPreview: (preview: CheckoutPreview) => void,
  ) {
    this.priced = choices
    makeAutoObservable<this, 'ask' | 'onPreview' | 'answer' | 'priced'>(
      this,
      { preview: observableRef, choices: observableRef, ask: false, onPreview: false, answer: false, priced: false },
      { autoBind: true },
    )
  }

  /** Whether the preview belongs to what is chosen now. */
  get isCurrent() {
    return Boolean(this.preview) && !this.answer.isAwaited
  }

  choose(change: Partial<PricedChoices> = {}) {
    const choices = { ...this.choices, ...change }
    this.choices = choices
    this.failure = ''
    return this.answer.ask(() => this.ask(choices), this.take, this.giveUp)
  }

  private take(preview: CheckoutPreview) {
    const { pay_type_list, detail, coupon_info } = preview
    const balance = detail?.user_balance_info
    const used = coupon_info?.coupon_info?.id ?? ''
    const isCouponGone = this.choices.user_coupon_id !== '' && this.choices.user_coupon_id !== used
    this.preview = preview
    this.priced = this.choices = {
      ...this.choices,
      pay_id: pay_type_list.find(({ selected }) => selected === 1)?.pay_id ?? '',
      ...(isCouponGone && { use_coupon: used !== '', user_coupon_id: used }),
      ...(balance?.show_user_balance === 1 && { use_balance_deduct: balance.use_balance_deduct === 1 }),
    }
    this.onPreview(preview)
  }

  private giveUp(error: unknown) {
    const isRefused = error instanceof ApiError && ![-1, 401].includes(error.code)
    // What could be ordered until now can't be any more: something has sold out.
    if (isRefused && compareStructural(this.choices, this.priced)) this.preview = undefined
    this.choices = this.priced
    if (this.preview) showToastMessage(messageOf(error))
    else this.failure = messageOf(error)
  }
}
