import { foreground } from '~/device/foreground'
import { App } from '~/device/plugins'
import { registerCustomerService } from '~/features/otherApps/customerService'

/** Whoever follows a link on the phone is brought to what it names. */
const follow = (link?: string) => link && dispatchEvent(new CustomEvent('outsidelink', { detail: link }))

/** Lets the phone around the app tell when the user leaves and comes back, by which link, and when he presses the back button. */
export async function followPhone() {
  void registerCustomerService()
  let comeBack: (() => void) | undefined
  // The page itself hears of it too late for who waits a second for another app.
  App.addListener('pause', () => {
    comeBack ??= foreground.leave()
  })
  App.addListener('resume', () => {
    comeBack?.()
    comeBack = undefined
  })
  App.addListener('backButton', ({ canGoBack }) => (canGoBack ? history.back() : void App.exitApp()))
  App.addListener('appUrlOpen', ({ url }) => follow(url))
  // Android tells by which link the app was started only when it is asked, and then again after each reload.
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  if (Capacitor?.getPlatform?.() === 'android' && start?.type !== 'reload') follow((await App.getLaunchUrl())?.url)
}
