import { buildMobileWebHostUrl } from '~/api/client/hosts'
import { openOutside } from '~/api/client/openOutside'
import type { UpgradePlugin } from '~/device/plugins'

let isPaused = false
let notify: Parameters<UpgradePlugin['addListener']>[1] = () => {}

/** Pretends to download a new version of the app. A browser can't install it, so the service's page opens in the end. */
export const upgrade: UpgradePlugin = {
  async addListener(_, listener) {
    notify = listener
    return { remove: async () => {} }
  },
  async upgrade() {
    let percent = 1
    const counting = setInterval(() => {
      if (!isPaused) percent += 3
      notify({ percent, status: percent < 100 ? 2 : 3 })
      if (percent < 100) return
      clearInterval(counting)
      void openOutside(`${buildMobileWebHostUrl()}/`, { orHere: true })
    }, 90)
    return { id: 1 }
  },
  async pause() {
    isPaused = true
  },
  async upgradeWithId() {
    isPaused = false
  },
}
