import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { onByDefault } from '~/stores/storage/StoredValue'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Notice } from '~/ui/layout/Notice'
import type { FreePurchaseDraft } from './FreePurchaseDraft'
import type { Sending } from './Sending'

const tip = new StoredUserValue(SharedPreferenceKey.freeBuyMultipleGoodsInOneSiteTip, onByDefault)

interface SendBarProps {
  draft: FreePurchaseDraft
  sending: Sending
}

export const SendBar = observer(function SendBar({ draft, sending }: SendBarProps) {
  const [hasTip] = useState(() => tip.value)
  if (!draft.isNew)
    return (
      <BottomBar>
        <Button size="large" className="flex-1" issue={draft.validation.hasIssue} onClick={sending.save}>
          保存修改
        </Button>
      </BottomBar>
    )
  return (
    <BottomBar>
      {hasTip && (
        <Notice inBar className="low:hidden" onClose={() => tip.set(false)}>
          如果您有多个同站点商品需要购买，请加入提交清单后一起提交，通常可
          <b className="font-medium text-green">节省日本运费金额哦～</b>
        </Notice>
      )}
      <Button variant="secondary" size="large" className="flex-1 px-12!" issue={draft.validation.hasIssue} onClick={sending.add}>
        加入提交清单
      </Button>
      <Button size="large" className="flex-1 px-12!" issue={draft.validation.hasIssue} onClick={sending.apply}>
        立刻提交审核
      </Button>
    </BottomBar>
  )
})
