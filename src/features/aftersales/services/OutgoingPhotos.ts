import { valueAddServiceApplyOutgoingImage, valueAddServiceOutgoingImageServicePreview } from '~/api/aftersales/services'
import { oneAtATime } from '~/navigation/oneAtATime'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { Query } from '~/ui/state/Query'

/** The user pays for the photos together with the freight. */
export class OutgoingPhotos {
  readonly offer

  constructor(
    private readonly order_sn: string,
    private readonly close: (isAskedFor: boolean) => void,
  ) {
    this.offer = new Query(() => valueAddServiceOutgoingImageServicePreview({ order_sn }), 'order')
  }

  readonly apply = oneAtATime(async () => {
    if (!(await showConfirmDialog({ title: '提示', content: '确认添加出库返图服务？' }))) return
    let isAskedFor = true
    const message = await withLoading(() =>
      valueAddServiceApplyOutgoingImage({ order_sn: this.order_sn }).catch((error) => {
        isAskedFor = false
        return messageOf(error)
      }),
    )
    await showNotice(message, { title: '', confirmText: '确认' })
    if (isAskedFor) this.close(true)
  })
}
