import { Ellipsis } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { OrderListItem } from '~/api/orders/listItem'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

const isSite = (id?: string): id is string => Boolean(id) && id !== '0'

const sitesOf = ({ site_id, goods_list }: OrderListItem) =>
  isSite(site_id) ? [site_id] : [...new Set(goods_list.map((line) => line.site_id || line.goods?.site_id).filter(isSite))]

/** The sites from which an order's goods come. If they come from a shop that belongs to no site, it says 悦拾购. */
export const OrderSites = observer(function OrderSites({ order }: { order: OrderListItem }) {
  const ids = sitesOf(order)
  const sites = ids.map((id) => remoteConfig.siteDetail(id)).filter((site) => site?.cnName || site?.small_icon)
  const visibleSites = sites.length > 3 ? sites.slice(0, 2) : sites
  return (
    <>
      <span className="flex shrink-0 empty:hidden *:not-first:-ml-6 *:size-22 *:rounded-full *:bg-white *:ring-2 *:ring-white">
        {visibleSites.map((site) =>
          site?.small_icon ? (
            <RetryNetworkImage key={site.id} imageUrl={site.small_icon} alt={sites.length > 1 ? site.cnName : ''} />
          ) : (
            <i key={site?.id} className="grid place-items-center bg-mist! text-12 not-italic">
              {site?.cnName[0]}
            </i>
          ),
        )}
        {sites.length > visibleSites.length && (
          <i className="grid place-items-center bg-mist!">
            <Ellipsis size={12} aria-label="更多站点" />
          </i>
        )}
      </span>
      {sites.length === 1 && <b className="truncate font-medium">{sites[0]?.cnName}</b>}
      {!ids.length && <b className="truncate font-medium">悦拾购</b>}
    </>
  )
})
