import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

export interface WebPageArgs {
  /** An http or https address. */
  url: string
  /** The query of the in-app link that opened the page. */
  params?: Record<string, string>
}

/** Shows the app's own pages of the web. */
export const openSystemWebViewPage = page<WebPageArgs>(coming('网页'))

/** Lets the page talk to the app, for the marketplaces that the app buys from. */
export const openInAppWebViewPage = page<WebPageArgs>(coming('网页'))
