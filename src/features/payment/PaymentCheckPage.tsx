import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { holdQueueUntil } from '~/ui/feedback/queue'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { OfflineStrip } from '~/ui/state/OfflineStrip'
import type { PaymentCheckArgs } from './openers'
import { PaymentCheck } from './PaymentCheck'

/** Waits with a countdown until a payment has arrived. The user can't leave the page, which closes by itself. */
export default observer(function PaymentCheckPage({ close, layer, ...asked }: Opened<PaymentCheckArgs, boolean>) {
  const check = usePageState(() => new PaymentCheck(asked, close))
  useEffect(() => {
    layer.mayGoBack = () => false
    holdQueueUntil(new Promise<void>((gone) => layer.onGone(gone)))
  }, [layer])
  return (
    <Page>
      <TitleBar title="检查支付" onBack={null}>
        <OfflineStrip />
      </TitleBar>
      <div className="my-auto flex flex-col items-center gap-20 px-15 pb-120">
        <ThreeDotIndicator />
        <p className="text-16">支付结果确认中...</p>
        <p className="font-digit font-semibold text-[40px] tabular-nums leading-48" role="timer">
          {check.secondsLeft}
        </p>
      </div>
    </Page>
  )
})
