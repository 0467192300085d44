import type { QQPlugin } from '~/device/plugins'
import { showFriendPicker, visit } from './openers'

let tell: (answer: object) => void = () => {}

/** Stands for QQ, which answers each call at once and reports later how the visit has ended. */
export const qq: QQPlugin = {
  setIsPermissionGranted: async () => {},
  registerApp: async () => {},
  async shareWebpage({ title, summary: description, imageUri: picture, targetUrl: target }) {
    const card = { title, description, picture, target }
    void visit(() => showFriendPicker({ app: 'qq', card })).then((outcome) => tell({ outcome }))
  },
  async addListener(_, hear) {
    tell = hear
    return { remove: async () => {} }
  },
}
