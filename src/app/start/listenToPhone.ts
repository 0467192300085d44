import { foreground } from '~/device/foreground'
import { App } from '~/device/plugins'
import { registerCustomerService } from '~/features/otherApps/customerService'
import { stepBack } from '~/navigation/backButton'

/** Opens the in-app link that the user has followed outside the app. */
const follow = (link?: string) => link && dispatchEvent(new CustomEvent('outsidelink', { detail: link }))

/** Has the phone tell the app when the user leaves and comes back, which link they followed, and when they press the back button. */
export async function listenToPhone() {
  void registerCustomerService()
  let comeBack: (() => void) | undefined
  // The phone says sooner than the browser that the user has left. Code that waits a second for another app to open needs to know by then.
  App.addListener('pause', () => {
    comeBack ??= foreground.leave()
  })
  App.addListener('resume', () => {
    comeBack?.()
    comeBack = undefined
  })
  // The phone also tells whether its web view could go back, but says no as long as the user hasn't tapped anything.
  App.addListener('backButton', () => void (stepBack() || App.exitApp()))
  App.addListener('appUrlOpen', ({ url }) => follow(url))
  // Android only tells the link by which the app was started when it is asked. It tells the same one after each
  // reload, so the app doesn't ask then.
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  if (Capacitor?.getPlatform?.() === 'android' && start?.type !== 'reload') follow((await App.getLaunchUrl())?.url)
}
