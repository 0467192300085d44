import { expressApplyTaxCertificate } from '~/api/shipping/tax'
import { dialog } from '~/navigation/opener'
import { doneWithLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'

const explainCertificate = dialog<object, boolean>(() => import('./CertificateDialog'))

/** Has it found out what was paid at the customs, for whoever knows what that may lead to. */
export async function applyForCertificate(order_sn: string) {
  if (!(await explainCertificate())) return
  if (await doneWithLoading(() => expressApplyTaxCertificate({ order_sn })))
    await showNotice('查询完成后将通过推送和站内信方式发送通知，请留意通知信息', {
      title: '已申请查询代理缴税凭证',
      confirmText: '我知道了',
    })
}
