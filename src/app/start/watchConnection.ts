import { when } from 'mobx'
import { delay, stopwatch } from '~/device/clock'
import { connection } from '~/stores/config/connection'
import { apiHosts } from '~/stores/config/hosts'
import { remoteConfig } from '~/stores/config/remoteConfig'

const untilOnline = () => new Promise<true>((resolve) => addEventListener('online', () => resolve(true), { once: true }))

/**
 * Requests the configuration while it is missing, and while the back end can't be reached or that is in doubt. The pauses grow
 * each time, but end at once when the network is back.
 */
export async function watchConnection(ask: () => Promise<void>) {
  addEventListener('offline', connection.markLost)
  for (const event of ['online', 'offline']) addEventListener(event, () => console.debug(`[Network] events = ${event}`))
  // Checks again once the network is back: a response that was in transit when it failed may have ended `isLost` too early.
  addEventListener('online', connection.markUnanswered)
  let isBack = untilOnline()
  for (let pause = 1000; ; pause = Math.min(pause * 1.5, 60_000)) {
    const wellFor = stopwatch()
    await when(() => connection.isInDoubt || !remoteConfig.isReady)
    // Start with short pauses again only if all was well for five seconds. Otherwise a single page that always fails would have
    // the connection checked each second.
    if (wellFor() > 5000) pause = 1000
    if (await Promise.race([isBack, delay(pause)])) {
      // The first requests may still fail when the network has just come back.
      pause = 1000
      // Listen before the next request, which may still be waiting on the lost connection when the network comes back.
      isBack = untilOnline()
    }
    apiHosts.forgiveAll()
    await ask().catch(() => {})
  }
}
