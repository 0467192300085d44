import type { ReactNode } from 'react'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Notice } from '~/ui/layout/Notice'
import { PaySum } from '~/ui/layout/PaySum'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import type { ShippingRoute } from './routes'

/** Converts lengths in rpx, which the back end writes for other screens: 2 rpx are 1 pixel. */
const withPixels = (html: string) => html.replace(/(\d+)\s*rpx/g, (_, size) => `${Number(size) / 2}px`)

interface FreightBarProps {
  line?: Pick<ShippingRoute, 'zh_shipping_fee_jp' | 'zh_shipping_fee' | 'exchange_rate'> & { bottom_text?: string }
  label?: string
  isPricing?: boolean
  children: ReactNode
}

export const FreightBar = ({ line, label, isPricing, children }: FreightBarProps) => (
  <BottomBar>
    {line?.bottom_text && (
      <Notice inBar>
        <HtmlContentView html={withPixels(line.bottom_text)} />
      </Notice>
    )}
    <div className={`min-w-min flex-1 transition-opacity ${isPricing ? 'opacity-50' : ''}`}>
      <PaySum label={label} yen={line?.zh_shipping_fee_jp} yuan={line?.zh_shipping_fee} rate={line?.exchange_rate} />
    </div>
    {children}
  </BottomBar>
)
