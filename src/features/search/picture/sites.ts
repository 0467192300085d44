import { remoteConfig } from '~/stores/config/remoteConfig'

/** The sites that can be searched by a picture. */
export const sitesByPicture = () =>
  remoteConfig.siteDetails(remoteConfig.config?.site_config?.ai_search?.enable_by_image_site_ids)
