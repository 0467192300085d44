import { buildMobileWebHostUrl } from '~/api/client/hosts'
import { openWebPage } from './openers'

/** Opens one of the service's own web pages: `openOwnWebPage('/Help/price')`. */
export const openOwnWebPage = (path: string, query?: Record<string, string>) =>
  openWebPage({ url: `${buildMobileWebHostUrl()}${path}`, query })
