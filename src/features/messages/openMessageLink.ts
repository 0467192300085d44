import { openWebPage } from '~/features/web/openers'
import { openActionLink } from '~/navigation/links'

/**
 * Opens a link in a message. The service writes the messages itself, so in-app links can do all that the app can.
 * Any other link opens a web page.
 */
export async function openMessageLink(link: string) {
  if (!(await openActionLink(link))) await openWebPage({ url: link.replace(/^\/\//, 'https://') })
}
