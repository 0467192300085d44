import { expressApplyTaxCertificate } from '~/api/shipping/tax'
import { dialog } from '~/navigation/opener'
import { tryWithLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'

const explainCertificate = dialog<object, boolean>(() => import('./CertificateDialog'))

export async function applyForCertificate(order_sn: string) {
  if (!(await explainCertificate())) return
  if (await tryWithLoading(() => expressApplyTaxCertificate({ order_sn })))
    await showNotice('查询完成后将通过推送和站内信方式发送通知，请留意通知信息', {
      title: '已申请查询代理缴税凭证',
      confirmText: '我知道了',
    })
}
