import type { SplitDetail } from '~/api/aftersales/split'
import { isLostResponse } from '~/api/client/request'
import { withLoading } from '~/ui/feedback/feedback'

interface PackageList {
  set: (detail: SplitDetail) => void
  refresh: () => Promise<void>
}

/** Even if the response was lost, the page then shows the packages that the back end has. */
export const changePackages = (shown: PackageList, change: () => Promise<SplitDetail | undefined>) =>
  withLoading(async () => {
    const detail = await change().catch(async (error) => {
      if (isLostResponse(error)) await shown.refresh()
      throw error
    })
    if (detail) shown.set(detail)
    else await shown.refresh()
    return true
  })
