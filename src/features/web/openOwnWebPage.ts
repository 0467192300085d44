import { buildMobileWebHostUrl } from '~/api/client/hosts'
import type { OwnPageLink } from '~/api/client/ownPages'
import { openWebPage } from './openers'

export const openOwnWebPage = (path: OwnPageLink, query?: Record<string, string>) =>
  openWebPage({ url: `${buildMobileWebHostUrl()}${path}`, query })
