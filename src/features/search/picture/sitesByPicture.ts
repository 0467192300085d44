import { remoteConfig } from '~/stores/config/remoteConfig'

export const sitesByPicture = () =>
  remoteConfig.siteDetails(remoteConfig.config?.site_config?.ai_search?.enable_by_image_site_ids)
