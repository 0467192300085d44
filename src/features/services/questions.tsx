import { areConflicting, type ServiceValues } from '~/api/checkout/serviceKinds'
import { togetherPurchase } from '~/stores/user/togetherPurchase'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showNotice } from '~/ui/feedback/notice'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'

const title = '提示'
const showExplanation = (content: string) => showNotice(content, { confirmText: '我知道了' })

export const explain = (reason: string) => void (reason && showExplanation(reason))

export function refuseConflict(chosen: ServiceValues) {
  const refuses = areConflicting(chosen)
  if (refuses) void showExplanation('您已选择入库检查拍照服务，不可同时选择保留原箱不可开箱，请调整所选增值服务方案。')
  return refuses
}

export async function confirmLeavingTogetherPurchase() {
  const leaves = await showConfirmDialog({
    title,
    content: '已开启集中代购服务，无法支持增值服务。如仍需要将关闭集中代购服务',
    confirmText: '仍需使用',
  })
  if (leaves) togetherPurchase.set(false)
  return leaves
}

export const confirmWithoutPhotos = (warning: string) =>
  showConfirmDialog({ title, content: warning, cancelText: '返回', confirmText: '关闭服务' })

export const offerAuthentication = (html: string) =>
  showConfirmDialog({
    title,
    content: <HtmlContentView html={html} />,
    cancelText: '不需要',
    confirmText: '查看说明',
    // The back button would count as "no", so it doesn't close this question.
    backCloses: false,
  })

export const confirmSealedBox = () =>
  showConfirmDialog({
    title,
    content: (
      <>
        选择保留原快递运输箱且不可拆箱的服务后，该包裹入库和发货阶段
        <wbr />
        都禁止仓库做开封操作，
        <b className="font-normal text-red">不可与其他包裹合单发货</b>。请确认是否需要保留原箱不可拆箱。
      </>
    ),
    confirmText: '确认',
  })
