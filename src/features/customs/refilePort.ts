import { expressUserApplyFilingInfo } from '~/api/shipping/filing'
import type { FilingError } from '~/api/shipping/line'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { tryWithLoading } from '~/ui/feedback/feedback'

const reasons: Record<FilingError, string> = {
  filing_waring: '所选订单商品备案口岸存在不同，将重新申请统一口岸备案。通常需要额外7个工作日，请确认是否继续申请？',
  filing_notfound: '备案通常需要额外7个工作日，请确认是否继续申请？',
}

interface Refiling {
  /** The numbers of the orders, separated by commas. */
  order_sn: string
  pids: string[]
  express_type: string
  err_no?: FilingError
}

/** Files all items of a parcel at the same port, so that they can travel together. */
export async function refileAtOnePort({ err_no, pids, ...params }: Refiling) {
  if (!(await showConfirmDialog({ title: '注意', content: err_no && reasons[err_no] }))) return false
  const filing_list = pids.map((pid) => ({ pid }))
  return tryWithLoading(() => expressUserApplyFilingInfo({ ...params, filing_list }))
}
