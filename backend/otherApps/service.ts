import type { ServicePlugin } from '~/device/plugins'
import type { ProfileEntry } from '~/features/otherApps/customerService'
import { showChat } from './openers'

let profile: ProfileEntry[] = []

export const service: ServicePlugin = {
  registerApp: async () => {},
  async setUserInfo({ data }) {
    profile = JSON.parse(data)
  },
  async openServiceWindow({ commodityInfo: goods }) {
    void showChat({ profile, goods })
  },
}
