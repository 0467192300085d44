import { parseHexColor } from '~/api/road/color'
import { remoteConfig } from '~/stores/config/remoteConfig'

/** The colour that a site is known by; white for one that has none. */
export const siteThemeColor = (siteId: string) => parseHexColor(remoteConfig.siteDetail(siteId)?.bgColor) ?? '#ffffff'
