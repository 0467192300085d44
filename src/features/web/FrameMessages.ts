import { hasUserActivation, noteUserActivation, userActivationEnds } from '~/device/userActivity'
import type { WebBrowser } from './WebBrowser'

/**
 * Whether the user may just have tapped in the web page. After a tap in the app, a page could also have taken the focus by
 * itself.
 */
const mayBeTapped = (frame: HTMLIFrameElement) => document.activeElement === frame && navigator.userActivation?.isActive !== false
export const isTapped = (frame: HTMLIFrameElement) => mayBeTapped(frame) && !hasUserActivation()

/** Receives the messages of the visible web page, and finds out which of them follow a tap in it. */
export class FrameMessages {
  private isInDoubt = false
  private isOver = false

  constructor(
    private readonly browser: Pick<WebBrowser, 'dependsOnTap' | 'handleMessage'>,
    private readonly findFrame: () => HTMLIFrameElement | null,
  ) {}

  /** Ignores messages from covered pages, and from frames within the page. */
  receive = async (event: MessageEvent) => {
    const { browser } = this
    const page = this.findFrame()
    if (!page || event.source !== page.contentWindow) return
    // The user has just touched the app, so it can't tell yet whether they have also tapped in the page.
    if (mayBeTapped(page) && hasUserActivation() && browser.dependsOnTap(event)) {
      if (this.isInDoubt) return
      this.isInDoubt = true
      await userActivationEnds()
      this.isInDoubt = false
      if (this.isOver || page !== this.findFrame()) return
    }
    const hasTap = isTapped(page)
    const usesTap = hasTap && browser.dependsOnTap(event)
    // A web page gets one request for each tap. Without the focus, it needs another tap for the next one.
    if (browser.handleMessage(event, hasTap)) page.blur()
    // The page can take the focus back by itself, and the browser still counts the tap. So after a foreign page has used a tap, it
    // is treated like one in the app.
    if (usesTap) noteUserActivation()
  }

  dispose() {
    this.isOver = true
  }
}
