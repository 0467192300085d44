import { unlessArrived } from '~/api/client/changes'
import { jsonToInt } from '~/api/client/read'
import {
  type BalanceLogEntry,
  userBalanceApplyRefund,
  userBalanceGetUserBalanceInfo,
  userBalanceGetUserBalanceLogs,
} from '~/api/payment/balance'
import { oneAtATime } from '~/navigation/oneAtATime'
import { reloadOrFail } from '~/stores/reloads'
import { userStore } from '~/stores/user/user'
import { wallet } from '~/stores/user/wallet'
import { showToastMessage, tryWithLoading, withLoading } from '~/ui/feedback/feedback'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { Query } from '~/ui/state/Query'
import { confirmRefund } from './confirmRefund'

async function fetchLog(last_id = '') {
  const items = await userBalanceGetUserBalanceLogs({ last_id })
  return { items, next: items.at(-1)?.id }
}

/** The balance is in yen. */
export class Balance {
  readonly info = new Query(() => userBalanceGetUserBalanceInfo({}), 'purchases')
  readonly log = new PagedQuery<BalanceLogEntry>(fetchLog, undefined, 'purchases')

  readonly refresh = async () => {
    await Promise.all([this.info.refresh(), this.log.refresh()])
  }

  /** Asks again if the sum has changed meanwhile, such as in another window. */
  private async confirmAmount() {
    let confirmedAmount: string | undefined
    while (true) {
      const isRead = await tryWithLoading(() => reloadOrFail(this.info.refresh))
      if (!isRead || !userStore.isLoggedIn) return false
      const refundable = this.info.value?.can_refund_info
      if (!refundable || jsonToInt(refundable.can_refund_amount) <= 0) {
        showToastMessage('可退款金额为0')
        return false
      }
      if (refundable.can_refund_amount === confirmedAmount) return true
      if (!(await confirmRefund(refundable))) return false
      confirmedAmount = refundable.can_refund_amount
    }
  }

  /** After a lost response, this means that the refund was made. */
  private readonly checkEmptied = async () => {
    const { can_refund_info } = await userBalanceGetUserBalanceInfo({})
    return jsonToInt(can_refund_info.can_refund_amount) === 0
  }

  readonly refund = oneAtATime(async () => {
    if (!(await this.confirmAmount())) return
    await withLoading(async () => {
      await userBalanceApplyRefund({}).catch(unlessArrived(this.checkEmptied))
      showToastMessage('退款申请已提交')
    })
    // The tab 我的 also shows the balance, so it reloads.
    wallet.refresh().catch(() => {})
    await this.refresh()
  })
}
