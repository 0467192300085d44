import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { cardPages } from '~/api/content/cardPages'
import { openCardPage } from '~/features/cards/openers'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { CheckBox } from '~/ui/input/CheckBox'
import { closeAccount } from './closeAccount'

const warnings = [
  '注销账号后您将无法继续使用澄岫市集服务，您的个人数据和账号信息将被删除，无法查询历史下单信息。',
  '账号下存在未发货，发货中等未完成，或未退款订单时不能进行注销账号操作。',
  '已注销的账号手机号不可再次注册新的账号。',
  '申请注销后，需要3个工作日处理，请确认是否继续申请注销账号？',
]

export default observer(function AccountCancelDialog({ close }: LayerProps<object, boolean>) {
  const [hasAgreed, setHasAgreed] = useState(false)
  const cancel = async () => {
    await withLoading(async () => {
      await closeAccount()
      showToastMessage('用户已注销')
      close(true)
    })
  }
  return (
    <>
      <div className="px-20 pt-24 pb-15">
        <h2 className="font-semibold text-16 leading-22">确认要注销账号吗？</h2>
        <ul className="mt-8 mb-8 grid gap-8 text-14 text-slate leading-21">
          {warnings.map((warning) => (
            <li key={warning}>{warning}</li>
          ))}
        </ul>
        <div className="flex items-center gap-8" data-section="agreement">
          <CheckBox ariaLabel="同意《澄岫市集账户注销协议》" checked={hasAgreed} onChange={setHasAgreed} />
          <button
            className="min-h-40 text-left text-14 active:opacity-60"
            onClick={() => openCardPage({ page_id: cardPages.accountCancelTerms })}
          >
            查看《澄岫市集账户注销协议》
          </button>
        </div>
      </div>
      <DialogButtons
        isFinal
        issue={!hasAgreed && ['agreement', '请先阅读并同意《澄岫市集账户注销协议》']}
        onAnswer={(confirmed) => (confirmed ? cancel() : close(false))}
      />
    </>
  )
})
