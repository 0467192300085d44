import { parseHexColor } from '~/api/client/color'
import { remoteConfig } from '~/stores/config/remoteConfig'

/** The colour of a site. White if it has none. */
export const siteThemeColor = (siteId: string) => parseHexColor(remoteConfig.siteDetail(siteId)?.bgColor) ?? '#ffffff'
