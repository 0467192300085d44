import { siteIds } from '../../src/api/sellers/siteIds.ts'
import { drawingUrl } from '../pictures/urls.ts'
import { type Site, sitePageLink, sites } from './sites.ts'

const picture = ({ id }: Site, form = '') => drawingUrl(`site-${id}${form}`)
const numbers = (list: Site[]) => list.map(({ id }) => Number(id))
const withPictureSearch = sites.filter(({ hasPictureSearch }) => hasPictureSearch)

/** The app checks pictures from these sites before it shows them, since private sellers took them. */
export const checkedSites: string[] = [siteIds.mercari, siteIds.yahooAuctions]

export const siteConfig = {
  site_config: {
    // Shoppers who haven't chosen a site search the first entry.
    jump: [
      { site_id: 'all', action: 'vo://mall/search_new' },
      ...sites.map((site) => ({ site_id: site.id, action: sitePageLink(site.id), bg_img: picture(site) })),
    ],
    detail: sites.map((site) => ({
      id: site.id,
      name: site.name,
      cnName: site.cnName,
      logo: picture(site, '-logo'),
      backColor: site.ink === '#fff' ? 'white' : 'black',
      bgColor: site.color,
      icon: picture(site),
      action: sitePageLink(site.id),
      goods_icon: picture(site, '-badge'),
      small_icon: picture(site),
    })),
    ai_search: {
      site_ids: numbers(sites),
      enable_by_image_site_ids: numbers(withPictureSearch),
      default_site_id: numbers(withPictureSearch.slice(0, 4)),
      enable_translate: true,
      site_logo: Object.fromEntries(sites.map((site) => [site.id, picture(site)])),
    },
    show_composite_search: true,
  },
  index_bottom: {
    site_list: sites.slice(0, 8).map((site) => ({ site_id: site.id, site_name: site.cnName, bg_img: picture(site) })),
  },
  show_site_list: numbers(sites),
  risk: { search_img_check: { sites: checkedSites } },
}
