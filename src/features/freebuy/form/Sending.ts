import { jsonToObject, jsonToString } from '~/api/client/read'
import { ApiError, isLostResponse } from '~/api/client/request'
import { freePurchaseBuyNow, freePurchaseSubmitApply, soldHere } from '~/api/freebuy/freePurchase'
import { openCheckoutPage } from '~/features/checkout/openers'
import type { Layer } from '~/navigation/layers'
import { openActionLink } from '~/navigation/links'
import { oneAtATime } from '~/navigation/oneAtATime'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { userActionSceneName } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { openFreePurchaseListPage } from '../openers'
import type { FreePurchaseDraft } from './FreePurchaseDraft'

export class Sending {
  constructor(
    private readonly draft: FreePurchaseDraft,
    private readonly layer: Pick<Layer, 'phase' | 'close'>,
  ) {}

  /** Runs one action at a time, even if the user taps several buttons. */
  private readonly inOneGo = oneAtATime((act: () => Promise<unknown>) => act())

  /** Adds the item to the wish list, so that the user can apply for it together with others. */
  readonly add = () =>
    this.inOneGo(async () => {
      if (!(await this.confirmStart()) || !(await this.submitDraft(this.paySource()))) return
      const goesOn = await showConfirmDialog({
        title: '提示',
        content: '商品已加入待提交列表',
        cancelText: '继续添加',
        confirmText: '去提交',
        // The back button doesn't close the dialog, since both buttons lead somewhere.
        backCloses: false,
      })
      if (goesOn) await openFreePurchaseListPage({ tab: 'pendingSubmit' })
      else this.layer.close(true)
    })

  readonly save = () =>
    this.inOneGo(async () => {
      const { pay_src = '' } = this.draft.start.value?.goods_detail ?? {}
      if ((await this.confirmStart()) && (await this.submitDraft(pay_src))) this.layer.close(true)
    })

  /** Applies for this item alone, at once. */
  readonly apply = () =>
    this.inOneGo(async () => {
      if (!(await this.confirmStart())) return
      const { description, args } = this.draft
      const wish = await this.send(() => freePurchaseBuyNow(description, { pay_src: this.paySource() }))
      // If the response was lost, the item may be on the wish list, so that opens.
      if (wish === 'lost') return openFreePurchaseListPage({ tab: 'pendingSubmit' })
      if (!wish || this.isLeft) return
      if (!wish.result?.id) return void showToastMessage('商品信息有误')
      const { goods_price_jp: price_jp, ...goods } = description
      const purchase = { kind: 'request', ids: [wish.result.id] } as const
      const isSent = await openCheckoutPage({ purchase, goodsPreview: [{ ...goods, price_jp }], scene: args.scene })
      if (!isSent) return
      this.layer.close(true)
      await openFreePurchaseListPage({ tab: 'pendingReview' })
    })

  private get isLeft() {
    return this.layer.phase === 'leaving'
  }

  private async confirmStart() {
    const { validation, fee, item } = this.draft
    if (!validation.check()) return false
    if (userStore.isLoggedIn) return true
    if (!(await ensureLoggedInAsync())) showToastMessage('请先登录')
    // Members pay less, so the fee is requested again after a sign-in.
    else void fee.load(Number(item.price))
    return userStore.isLoggedIn && !this.isLeft
  }

  /**
   * The source for statistics: the user's previous page, and whether the service knows the shop (`old`), doesn't (`new`), or
   * sells the item itself (`goods`).
   */
  private paySource(isSoldHere = false) {
    const { args, start } = this.draft
    const kind = isSoldHere ? 'goods' : start.value?.site_info?.img_url ? 'old' : 'new'
    return `${userActionSceneName(args.scene ?? {})}:${kind}`
  }

  private async submitDraft(pay_src: string) {
    const { description, start } = this.draft
    const cart_id = start.value?.goods_detail?.id
    const outcome = await this.send(() => freePurchaseSubmitApply({ ...description, ...(cart_id && { cart_id }) }, { pay_src }))
    return outcome !== undefined && outcome !== 'lost' && !this.isLeft
  }

  /** Sends a request. Returns `'lost'` after a lost response, and `undefined` after a refusal, which may offer another link. */
  private async send<Result>(request: () => Promise<Result>): Promise<{ result: Result } | 'lost' | undefined> {
    let refusal: ApiError | undefined
    let isLost = false
    const outcome = await withLoading(async () => {
      try {
        return { result: await request() }
      } catch (error) {
        isLost = isLostResponse(error)
        if (!actionOf(error)) throw error
        refusal = error as ApiError
        return undefined
      }
    })
    if (outcome) this.draft.markSaved()
    if (refusal) await this.offerOtherWay(refusal)
    return outcome ?? (isLost ? 'lost' : undefined)
  }

  private async offerOtherWay(refusal: ApiError) {
    if (!(await showConfirmDialog({ title: '提示', content: messageOf(refusal), backCloses: false }))) return
    await openActionLink(actionOf(refusal), { scene: { paySource: this.paySource(refusal.code === soldHere) } })
  }
}

const actionOf = (error: unknown) => (error instanceof ApiError ? jsonToString(jsonToObject(error.data)?.action) : '')
