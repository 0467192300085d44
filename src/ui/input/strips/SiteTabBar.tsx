import { observer } from 'mobx-react-lite'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { useScrollToChosen } from './useScrollToChosen'

interface SiteTabBarProps {
  siteId?: string
  onChange: (siteId: string) => void
}

export const SiteTabBar = observer(function SiteTabBar({ siteId, onChange }: SiteTabBarProps) {
  const sites = remoteConfig.config?.index_bottom.site_list ?? []
  const strip = useScrollToChosen<HTMLDivElement>(siteId, sites.length)
  return (
    <div ref={strip} className="flex shrink-0 gap-8 sideways fades-at-start px-15 pt-4 pb-5">
      {sites.map((site) => (
        <button
          key={site.site_id}
          className="flex h-44 shrink-0 items-center gap-8 whitespace-nowrap rounded-12 pr-12 pl-4 text-13 ring-1 ring-line transition-shadow aria-pressed:font-medium aria-pressed:ring-2 aria-pressed:ring-ink"
          aria-pressed={site.site_id === siteId}
          onClick={() => onChange(site.site_id)}
        >
          <RetryNetworkImage imageUrl={site.bg_img} className="size-36 rounded-9" />
          {site.site_name}
        </button>
      ))}
    </div>
  )
})
