import { buildMobileWebHostUrl } from '~/api/road/hosts'
import { openWebPage } from './openers'

/** Opens one of the service's own web pages: `openOwnPage('/Help/price')`. */
export const openOwnPage = (path: string, query?: Record<string, string>) =>
  openWebPage({ url: `${buildMobileWebHostUrl()}${path}`, query })
