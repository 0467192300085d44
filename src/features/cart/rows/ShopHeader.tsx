import { observer } from 'mobx-react-lite'
import type { CartShop } from '~/api/checkout/cart'
import { siteIds } from '~/api/sellers/siteIds'
import { showNotice } from '~/ui/feedback/notice'
import { TextButton } from '~/ui/input/TextButton'
import { TickBox } from '~/ui/list/ticks/TickBox'
import { Tag } from '~/ui/text/tags/Tag'
import type { FilteredCart } from '../FilteredCart'

const siteWithDeadlines = siteIds.live

const explain = (content: string, title = '提示') => content && showNotice(content, { title, confirmText: '我知道了' })

export const ShopHeader = observer(function ShopHeader({ shop, filteredCart }: { shop: CartShop; filteredCart: FilteredCart }) {
  const { info, list } = shop
  const { text, dialog_title, dialog_content } = info.free_shipping_tag
  return (
    <div className="pt-8">
      <header className="flex flex-wrap items-center gap-x-12 gap-y-2 rounded-t-16 bg-white px-15 pt-12">
        <TickBox ticks={filteredCart.cart} items={list} ariaLabel={info.shop_name} />
        <h2 className="min-h-28 min-w-90 flex-1 truncate font-semibold text-16 leading-28">{info.shop_name}</h2>
        {text && (
          <button className="max-w-150 active:opacity-60" onClick={() => explain(dialog_content, dialog_title || undefined)}>
            <Tag tone="good">{text}</Tag>
          </button>
        )}
        {info.site_id === siteWithDeadlines && info.valid_time && (
          <p className="ml-32 w-full">
            <Tag tone="warning">有效期 {info.valid_time}</Tag>
          </p>
        )}
        {info.free_shipping_desc && (
          <TextButton className="ml-32 shrink! text-left text-12 text-slate" onClick={() => explain(info.free_shipping_tip)}>
            {info.free_shipping_desc}
          </TextButton>
        )}
      </header>
    </div>
  )
})
