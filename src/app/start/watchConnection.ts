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
    // What fails again at once, such as a single broken page, is no reason to ask each second. A line that comes and goes is.
    if (wellFor() > 5000) pause = 1000
    await new Promise((resolve) => {
      setTimeout(resolve, pause)
      addEventListener('online', resolve, { once: true })
    })
    apiHosts.forgiveAll()
    await ask().catch(() => {})
  }
}
