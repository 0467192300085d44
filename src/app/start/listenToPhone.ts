import { foreground } from '~/device/foreground'
import { App, Push } from '~/device/plugins'
import { registerCustomerService } from '~/features/otherApps/customerService'
import { stepBack } from '~/navigation/backButton'
import { pushMessages } from '~/ui/feedback/push/pushMessages'
import { identifiers } from './connectApiClient'

const dispatchLink = (link?: string) => link && dispatchEvent(new CustomEvent('outsidelink', { detail: link }))

async function listenToPush() {
  await Push.addListener('token', ({ token }) => {
    identifiers.devtoken = token
  })
  await Push.addListener('received', pushMessages.show)
  await Push.addListener('opened', pushMessages.open)
}

export async function listenToPhone() {
  void registerCustomerService()
  listenToPush().catch((error) => console.debug('[APNS]', error))
  let comeBack: (() => void) | undefined
  // The phone reports that the user has left earlier than the browser does. Code that waits a second for another app to open
  // needs that.
  App.addListener('pause', () => {
    comeBack ??= foreground.leave()
  })
  App.addListener('resume', () => {
    comeBack?.()
    comeBack = undefined
  })
  // The phone also says whether its web view could go back, but it says no until the user has tapped something.
  App.addListener('backButton', () => void (stepBack() || App.exitApp()))
  App.addListener('appUrlOpen', ({ url }) => dispatchLink(url))
  // Android only names the link that started the app when it is asked. It names the same one after each reload, so the app
  // doesn't ask then.
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  if (Capacitor?.getPlatform?.() === 'android' && start?.type !== 'reload') dispatchLink((await App.getLaunchUrl())?.url)
}
