import { parseHexColor } from '~/api/color'
import { displayCurrency } from '~/stores/displayCurrency'
import { remoteConfig } from '~/stores/remoteConfig'

/** The colour that a site is known by; white for one that has none. */
export const siteThemeColor = (siteId: string) => parseHexColor(remoteConfig.siteDetail(siteId)?.bgColor) ?? '#ffffff'

const sitesOnLightGround = ['2', '3', '4', '5']

/** The picture that switches the currency, readable on the site's own colour, or on white. */
export function currencySwitchIconForSite(siteId?: string) {
  const isLight = !siteId || sitesOnLightGround.includes(siteId) || remoteConfig.siteDetail(siteId)?.backColor === 'black'
  const direction = displayCurrency.value === 'jpy' ? 'jp2cn' : 'cn2jp'
  return `assets/search/currency_switch_${direction}_${isLight ? 'black' : 'white'}.png`
}
