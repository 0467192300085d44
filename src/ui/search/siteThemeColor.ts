import { parseHexColor } from '~/api/client/color'
import { remoteConfig } from '~/stores/config/remoteConfig'

export const siteThemeColor = (siteId: string) => parseHexColor(remoteConfig.siteDetail(siteId)?.bgColor) ?? '#ffffff'
