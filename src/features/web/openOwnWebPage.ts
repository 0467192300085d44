import { buildMobileWebHostUrl } from '~/api/client/hosts'
import { openWebPage } from './openers'

export const openOwnWebPage = (path: string, query?: Record<string, string>) =>
  openWebPage({ url: `${buildMobileWebHostUrl()}${path}`, query })
