import { when } from 'mobx'
import { stopwatch } from '~/device/clock'
import { connection } from '~/stores/config/connection'
import { apiHosts } from '~/stores/config/hosts'
import { remoteConfig } from '~/stores/config/remoteConfig'

/**
 * Asks for the configuration while it is missing, and when the back end is or may be away: a little less often each time, and at
 * once when the network is back.
 */
export async function watchConnection(ask: () => Promise<void>) {
  addEventListener('offline', connection.lost)
  for (let pause = 1000; ; pause = Math.min(pause * 1.5, 15_000)) {
    const wellFor = stopwatch()
    await when(() => connection.isLost || connection.isInDoubt || !remoteConfig.isReady)
    // Asks soon again only if all was well for five seconds. One page that always fails would otherwise have the line checked each
    // second.
    if (wellFor() > 5000) pause = 1000
    await new Promise((resolve) => {
      setTimeout(resolve, pause)
      addEventListener('online', resolve, { once: true })
    })
    apiHosts.forgiveAll()
    await ask().catch(() => {})
  }
}
