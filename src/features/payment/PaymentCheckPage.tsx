import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { holdPopupsUntil } from '~/ui/feedback/popupQueue'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { OfflineBanner } from '~/ui/state/OfflineBanner'
import type { PaymentCheckArgs } from './openers'
import { PaymentCheck } from './PaymentCheck'

/** The user can't leave this page, which closes by itself. */
export default observer(function PaymentCheckPage({ args, close, layer }: LayerProps<PaymentCheckArgs, boolean>) {
  const check = usePageState(() => new PaymentCheck(args, close))
  useEffect(() => {
    layer.beforeClose = () => false
    holdPopupsUntil(new Promise<void>((resolve) => layer.onClosed(resolve)))
  }, [layer])
  return (
    <Page>
      <TitleBar title="检查支付" onBack={null}>
        <OfflineBanner />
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
