import { BadgeCheck } from 'lucide-react'
import { customsStatus, type Order } from '~/api/orders/order'
import { buildSettings } from '~/device/settings'
import { openCustomsReportPage } from '~/features/customs/openers'
import { openWeChatMiniProgram } from '~/features/otherApps/weChat'
import { openActionLink } from '~/navigation/links'
import { Button, type ButtonProps } from '~/ui/input/Button'
import { ChargeFact } from '~/ui/layout/facts/ChargeFact'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { openImageViewer } from '~/ui/photo/openers'
import { isNonZeroNumber } from '~/ui/text/format'
import { applyForCertificate } from './applyForCertificate'

const { id, path } = buildSettings.customsProgram

export const CustomsFacts = ({ order }: { order: Order }) => {
  const customs = order.sunshine_customs?.customs_info
  if (!customs?.list.length) return null
  const { title, action, customs_status, parcel_tax_fee_jp, list } = customs
  const isCleared = customs_status === customsStatus.cleared
  return (
    <Section className="px-15 pt-15 pb-10">
      <SectionHeader
        title={
          <span className="flex flex-wrap items-center gap-x-6">
            {title}
            {isCleared && <Stamp isTaxPaid={isNonZeroNumber(parcel_tax_fee_jp)} />}
          </span>
        }
        more="查看详情"
        onMore={isCleared ? () => openReport(order) : undefined}
        className="mb-6"
      />
      {list.map((row, index) => (
        <ChargeFact key={index} row={row} scene={{ kind: 'orderDetail' }} />
      ))}
      {customs_status > 0 && (
        <>
          <div className="mt-8 flex flex-wrap gap-8 *:flex-1">
            {order.can_apply_tax_certificate && <Certificate order={order} />}
            <QuietButton onClick={() => openWeChatMiniProgram(path, id)}>掌上海关查询清关信息</QuietButton>
          </div>
          {action && <SectionHeader more="阳光通关说明" onMore={() => openActionLink(action)} className="mt-8" />}
        </>
      )}
    </Section>
  )
}

const QuietButton = (props: Pick<ButtonProps, 'onClick' | 'disabled' | 'children'>) => (
  <Button variant="secondary" className="px-12! text-14!" {...props} />
)

function openReport({ order_sn, order_goods_list, child_order_list: [child] }: Order) {
  const [line] = child ? child.goods_list : order_goods_list
  void openCustomsReportPage({ order_sn, pid: line?.goods?.pid })
}

const Stamp = ({ isTaxPaid }: { isTaxPaid: boolean }) => (
  <small className="inline-flex items-center gap-2 font-medium text-12 text-green">
    <BadgeCheck size={16} aria-hidden />
    {isTaxPaid ? '已代缴清关' : '已清关'}
  </small>
)

const Certificate = ({ order: { order_sn, tax_certificate_info } }: { order: Order }) => {
  const { certificate = [], status_desc } = tax_certificate_info ?? {}
  if (certificate.length)
    return <QuietButton onClick={() => openImageViewer({ images: certificate })}>查看代理缴税凭证</QuietButton>
  return status_desc ? (
    <QuietButton disabled>已申请代理缴税凭证</QuietButton>
  ) : (
    <QuietButton onClick={() => applyForCertificate(order_sn)}>消耗100积分查询</QuietButton>
  )
}
