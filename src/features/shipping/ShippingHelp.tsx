import { Headset } from 'lucide-react'
import { openCustomerServiceChat } from '~/features/outside/openers'
import { TitleBarButton } from '~/ui/layout/TitleBar'

interface ShippingHelpProps {
  /** Where the user is, as the service knows it. */
  page: string
  order_sn?: string
}

/** Opens a chat with the service, which hears what it is about. */
export const ShippingHelp = ({ page, order_sn }: ShippingHelpProps) => {
  const ask = () =>
    openCustomerServiceChat([
      { label: '页面来源', key: 'page', value: page },
      ...(order_sn ? [{ label: '订单号', key: 'order_sn', value: order_sn }] : []),
    ])
  return (
    <TitleBarButton name="客服" onClick={ask}>
      <Headset size={22} strokeWidth={1.75} />
    </TitleBarButton>
  )
}
