import { observer } from 'mobx-react-lite'
import { NewDot } from '~/ui/input/strips/Rail'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { type AnySite, isFreeBuySite, isNew, openAnySite } from './Sites'

/** Extends 8 pixels beyond the text above on each side, so that the outer pictures line up with it and long names fit. */
export const SiteTiles = ({ sites, columns }: { sites: AnySite[]; columns: number }) => (
  <div className="-mx-8 grid justify-between gap-y-6 pt-6" style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 72px))` }}>
    {sites.map((site, index) => (
      <SiteTile key={`${site.site_id}${index}`} site={site} />
    ))}
  </div>
)

const SiteTile = observer(function SiteTile({ site }: { site: AnySite }) {
  return (
    <button
      data-tappable-label
      className="flex flex-col items-center gap-6 py-6 text-12 leading-16 active:opacity-60"
      onClick={() => openAnySite(site)}
    >
      <span className="relative">
        <RetryNetworkImage imageUrl={site.icon} className="size-56 rounded-12" />
        {isFreeBuySite(site) && (
          <small className="absolute -right-5 -bottom-3 grid size-[1.7em] place-items-center rounded-full bg-white text-12 text-slate ring-1 ring-line">
            代
          </small>
        )}
        {isNew(site) && <NewDot className="-top-3 -right-3" />}
      </span>
      <span className="wrap-anywhere line-clamp-2 text-balance">{site.site_name}</span>
    </button>
  )
})
