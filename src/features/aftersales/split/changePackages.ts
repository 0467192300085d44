import type { SplitDetail } from '~/api/aftersales/split'
import { isLostResponse } from '~/api/client/request'
import { withLoading } from '~/ui/feedback/feedback'

interface PackageList {
  set: (detail: SplitDetail) => void
  refresh: () => Promise<void>
}

/** Even if the response was lost, the page then shows the packages that the back end has. */
export const changePackages = (list: PackageList, change: () => Promise<SplitDetail | undefined>) =>
  withLoading(async () => {
    const detail = await change().catch(async (error) => {
      if (isLostResponse(error)) await list.refresh()
      throw error
    })
    if (detail) list.set(detail)
    else await list.refresh()
    return true
  })
