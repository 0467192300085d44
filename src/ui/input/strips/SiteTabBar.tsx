import { observer } from 'mobx-react-lite'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { useChosenInView } from './useChosenInView'

interface SiteTabBarProps {
  siteId?: string
  onChange: (siteId: string) => void
}

/** The marketplaces side by side. On phones wider than 375 it grows with the screen, as `--spacing` does inside it. */
export const SiteTabBar = observer(function SiteTabBar({ siteId, onChange }: SiteTabBarProps) {
  const sites = remoteConfig.config?.index_bottom.site_list ?? []
  const isFew = sites.length < 4
  const strip = useChosenInView<HTMLDivElement>(siteId, sites.length)
  return (
    <div className="@container shrink-0">
      <div
        ref={strip}
        className={`relative flex h-75 overflow-x-auto px-[15px] text-[length:calc(var(--spacing)*13*var(--text-scale,1))] [--spacing:max(1px,100cqw/375)] [scrollbar-width:none] ${isFew ? 'gap-[1px]' : 'gap-21'}`}
      >
        {sites.map((site) => (
          <button
            key={site.site_id}
            className={`group flex flex-col items-center justify-between ${isFew ? 'min-w-0 flex-1' : 'shrink-0'}`}
            aria-pressed={site.site_id === siteId}
            onClick={() => onChange(site.site_id)}
          >
            <RetryNetworkImage imageUrl={site.bg_img} className="h-41 w-80 object-contain" />
            <span className="relative flex h-26 min-w-70 items-center justify-center whitespace-nowrap rounded-full px-8 transition-colors before:absolute before:-top-4 before:h-4 before:w-10 before:[clip-path:polygon(50%_0,100%_100%,0_100%)] group-aria-pressed:bg-ink group-aria-pressed:text-white group-aria-pressed:before:bg-ink">
              {site.site_name}
            </span>
          </button>
        ))}
      </div>
    </div>
  )
})
