import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { parseHexColor } from '~/api/client/color'
import { remoteConfig } from '~/stores/config/remoteConfig'

interface ShopLineProps {
  site_id: string
  shop_name: string
  /** The number that exceeds the limit. */
  children: ReactNode
}

export const ShopLine = observer(({ site_id, shop_name, children }: ShopLineProps) => (
  <li className="flex items-center gap-8">
    <i
      className="size-8 shrink-0 rounded-full bg-blue"
      style={{ background: parseHexColor(remoteConfig.siteDetail(site_id)?.bgColor) }}
    />
    <span className="min-w-0 flex-1 truncate">{shop_name}</span>
    <b className="shrink-0 font-semibold tabular-nums">{children}</b>
  </li>
))
