import { type Footprint, footPrintClearFootPrint, footPrintGetList } from '~/api/lists/footPrint'
import { makeState } from '~/device/makeState'
import { oneAtATime } from '~/navigation/oneAtATime'
import { wallet } from '~/stores/user/wallet'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { announce, withLoading } from '~/ui/feedback/feedback'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'

/** Some pages are short, so only an empty one is the last. */
async function fetchPage(page = 1) {
  const { list } = await footPrintGetList({ page, count: 30 })
  return { items: list, next: list.length ? page + 1 : undefined }
}

/** As 2026-3-5, or nothing if it isn't known. */
const visitDayOf = ({ created_at }: Footprint) =>
  created_at
    .match(/^\d{4}-\d\d?-\d\d?/)?.[0]
    .split('-')
    .map(Number)
    .join('-')

const history = () => new PagedQuery<Footprint>(fetchPage, ({ created_at, goods }) => `${created_at} ${goods?.pid}`)

export class BrowsingHistory {
  list = history()

  constructor() {
    makeState(this)
  }

  get days() {
    const days = new Map<string, Footprint[]>()
    for (const entry of this.list.items) {
      const day = visitDayOf(entry)
      if (day && entry.goods) days.set(day, [...(days.get(day) ?? []), entry])
    }
    return [...days].map(([day, entries]) => ({ day, entries }))
  }

  readonly clear = oneAtATime(async () => {
    if (!(await showConfirmDialog({ content: '是否要清空足迹？', isFinal: true }))) return
    await withLoading(async () => {
      await footPrintClearFootPrint({})
      wallet.refresh().catch(() => {})
      this.list = history()
      announce('已清空')
    })
  })
}
