import type { SplitDetail } from '~/api/aftersales/split'
import { mayHaveArrived } from '~/api/client/request'
import { withLoading } from '~/ui/feedback/feedback'

/** The part of a page that shows an order's packages. */
interface Shown {
  take: (detail: SplitDetail) => void
  refresh: () => Promise<void>
}

/**
 * Changes the packages of an order, and returns whether that worked. The page then shows the back end's packages, even if the
 * response was lost.
 */
export const changePackages = (shown: Shown, change: () => Promise<SplitDetail | undefined>) =>
  withLoading(async () => {
    const detail = await change().catch(async (error) => {
      if (mayHaveArrived(error)) await shown.refresh()
      throw error
    })
    if (detail) shown.take(detail)
    else await shown.refresh()
    return true
  })
