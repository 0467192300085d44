import { valueAddServiceApplyOutgoingImage, valueAddServiceOutgoingImageServicePreview } from '~/api/aftersales/services'
import { oneAtATime } from '~/navigation/oneAtATime'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showNotice } from '~/ui/feedback/notice'
import { orSayWhy } from '~/ui/feedback/questions/orSayWhy'
import { Loaded } from '~/ui/state/Loaded'

/** Has the parcel of an order photographed before it leaves. That is paid with its way home. */
export class OutgoingPhotos {
  readonly offer

  constructor(
    private readonly order_sn: string,
    private readonly close: (isAskedFor: boolean) => void,
  ) {
    this.offer = new Loaded(() => valueAddServiceOutgoingImageServicePreview({ order_sn }))
  }

  readonly apply = oneAtATime(async () => {
    if (!(await showConfirmDialog({ title: '提示', content: '确认添加出库返图服务？' }))) return
    let answer = ''
    const refusal = await orSayWhy(async () => {
      answer = await valueAddServiceApplyOutgoingImage({ order_sn: this.order_sn })
    }, '确认')
    if (refusal !== undefined) return
    await showNotice(answer, { confirmText: '确认' })
    this.close(true)
  })
}
