import { openWebPage } from '~/features/web/openers'
import { openActionLink } from '~/navigation/links'

/** The service writes the messages itself, so their links may do whatever the app can. Any other leads to the web. */
export async function openMessageLink(link: string) {
  if (!(await openActionLink(link))) await openWebPage({ url: link.replace(/^\/\//, 'https://') })
}
