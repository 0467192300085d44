import type { QQPlugin } from '~/device/plugins'
import { showFriendPicker, visit } from './openers'

let report: (result: object) => void = () => {}

/** Stands for QQ, which settles each call at once and reports the outcome later. */
export const qq: QQPlugin = {
  setIsPermissionGranted: async () => {},
  registerApp: async () => {},
  async shareWebpage({ title, summary: description, imageUri: picture, targetUrl: target }) {
    const card = { title, description, picture, target }
    void visit(() => showFriendPicker({ app: 'qq', card })).then((outcome) => report({ outcome }))
  },
  async addListener(_, listener) {
    report = listener
    return { remove: async () => {} }
  },
}
