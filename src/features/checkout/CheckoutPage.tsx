import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { ClearanceLink } from '~/features/cart/ClearanceLink'
import { openOrderDetailPage } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { useGuides } from '~/ui/guide/useGuides'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { PaySum } from '~/ui/layout/PaySum'
import { TitleBar } from '~/ui/layout/TitleBar'
import { FailureView } from '~/ui/state/FailureView'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { Skeleton } from '~/ui/state/skeletons'
import { Checkout } from './Checkout'
import { confirmLeaving } from './leaving/confirmLeaving'
import { type CheckoutArgs, openBidSubmittedPage } from './openers'
import { Submission } from './Submission'
import { Address } from './sections/Address'
import { Buyer } from './sections/Buyer'
import { Costs } from './sections/Costs'
import { Goods } from './sections/Goods'
import { Handling } from './sections/Handling'
import { Notices } from './sections/Notices'
import { Payment } from './sections/Payment'
import { RemarkBox } from './sections/RemarkBox'

export default observer(function CheckoutPage({ args, close, layer }: LayerProps<CheckoutArgs, boolean>) {
  const checkout = usePageState(() => new Checkout(args))
  const [submission] = useState(() => new Submission(checkout, layer))
  usePreload(checkout.kind.isBid ? openBidSubmittedPage.load : openOrderDetailPage.load)
  useAppEvents(checkout.refreshAddress, 'address')
  // Another window may have changed the quantities, and the balance, a coupon or an item may have gone while the user was away.
  useAppEvents(submission.refresh, 'coupon', 'cart', 'freeBuyCart', 'absence')
  useAutoRefresh(checkout.pricing, submission.refresh)
  useEffect(() => {
    layer.beforeClose = () => (submission.isRunning ? submission.hasOrder : confirmLeaving(checkout))
  }, [layer, checkout, submission])
  const { preview, pricing } = checkout
  return (
    <Page background="bg-ground">
      <TitleBar title="确认订单" />
      {!preview && pricing.failure ? (
        <FailureView
          message={pricing.failure}
          onRetry={pricing.refresh}
          // The items may have been removed from the cart meanwhile.
          fallbackAction={{ text: args.purchase.kind === 'cart' ? '返回购物袋' : '返回', act: () => close() }}
        />
      ) : (
        <Sections checkout={checkout} submission={submission} />
      )}
    </Page>
  )
})

interface SectionsProps {
  checkout: Checkout
  submission: Submission
}

/** The sections are visible from the start, and reserve space for data that is still loading. */
const Sections = observer(function Sections({ checkout, submission }: SectionsProps) {
  const { kind, needsIdentity, preview } = checkout
  const robot = useRef<HTMLDivElement>(null)
  const notices = useRef<HTMLFieldSetElement>(null)
  // Once the user ticks the notices, a guide would only cover the next one.
  const hasBegun = checkout.notices.ticks.some(Boolean)
  useGuides(Boolean(kind.isOrderedNow && preview && !hasBegun), [
    ['checkoutAgreement', notices],
    ['checkoutRobot', robot],
  ])
  return (
    <>
      {kind.isOrderedNow && <ClearanceLink />}
      <Address checkout={checkout} />
      {needsIdentity && (
        <div data-section="buyer">
          <Buyer checkout={checkout} />
        </div>
      )}
      <Goods checkout={checkout} />
      <Costs checkout={checkout} />
      <Payment checkout={checkout} />
      <Handling checkout={checkout} robot={robot} />
      {!kind.skipsNotices && (
        <>
          <RemarkBox checkout={checkout} />
          <Notices checkout={checkout} ref={notices} />
        </>
      )}
      <SubmitBar checkout={checkout} submission={submission} />
    </>
  )
})

const SubmitBar = observer(function SubmitBar({ checkout, submission }: SectionsProps) {
  const { preview, method, issue, pricing, kind } = checkout
  const { pay_amount_jp = '', pay_amount = '', exchange_rate = '' } = preview?.detail ?? {}
  return (
    <BottomBar>
      <div className={`min-w-min flex-1 transition-opacity ${pricing.isCurrent || !preview ? '' : 'opacity-50'}`}>
        {preview ? (
          <PaySum yen={pay_amount_jp} yuan={pay_amount} rate={exchange_rate} size={20} />
        ) : (
          <Skeleton children={<PaySum yen="12800" yuan="617.00" rate="0.0482" size={20} />} />
        )}
      </div>
      <Button
        size="large"
        issue={Boolean(issue)}
        disabled={!preview}
        busy={pricing.isChecking || submission.isRunning}
        onClick={submission.submit}
      >
        {kind.isReviewed ? '提交审核' : method?.pay_type === 'friend' ? '好友帮付' : '提交订单'}
      </Button>
    </BottomBar>
  )
})
