import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { CheckBox } from '~/ui/input/CheckBox'

export default observer(function CertificateDialog({ close }: LayerProps<object, boolean>) {
  const [agrees, setAgrees] = useState(false)
  return (
    <>
      <div className="min-h-0 overflow-y-auto px-20 pt-24 pb-12">
        <h2 className="text-center font-semibold text-16 leading-22">代理缴税凭证说明</h2>
        <div className="mt-8 grid gap-8 text-13 text-slate leading-20">
          <p>
            报关行向海关申报通关信息时，有可能因汇率变动，申报品类修正、海关核价浮动等原因，同一批次的申报订单实际缴税金额，和澄岫预缴税金额有浮动差异。
          </p>
          <p>
            由澄岫市集代理清关的订单，用户可申请向报关行调取订单实际申报缴税信息。申请代理缴税凭证后需要根据实际缴税金额多退少补。
          </p>
          <h3 className="mt-4 font-medium text-14 text-ink">请确认以下注意事项</h3>
          <p>
            1.实际缴税金额高于预缴税金额，且差异小于0.1元时，无需用户补缴税金，由澄岫市集承担。差异在0.1元以上时，需要用户补缴差额部分税金。
          </p>
          <p>2.实际缴税金额低于预缴税金额，且差异小于0.1元时，不自动退款。差异在0.1元以上时，自动退款差额部分税金。</p>
          <p>3.如有需要补缴税金，作为补缴项目在其他需要发货包裹支付国际物流费用时一同支付。</p>
        </div>
      </div>
      <div className="px-20 pb-12 text-13" data-section="agreement">
        <CheckBox checked={agrees} onChange={setAgrees}>
          已了解以上申请代理缴税凭证可能产生的影响
        </CheckBox>
      </div>
      <DialogButtons confirmText="申请代理缴税凭证" issue={!agrees && ['agreement', '请勾选已了解以上影响']} onAnswer={close} />
    </>
  )
})
