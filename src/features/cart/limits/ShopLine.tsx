import type { ReactNode } from 'react'
import { siteThemeColor } from '~/ui/search/siteThemeColor'

interface ShopLineProps {
  site_id: string
  shop_name: string
  /** The number that exceeds the limit. */
  children: ReactNode
}

export const ShopLine = ({ site_id, shop_name, children }: ShopLineProps) => (
  <li className="flex items-center gap-8">
    <i className="size-8 shrink-0 rounded-full bg-blue" style={{ background: site_id && siteThemeColor(site_id) }} />
    <span className="min-w-0 flex-1 truncate">{shop_name}</span>
    <b className="shrink-0 font-semibold tabular-nums">{children}</b>
  </li>
)
