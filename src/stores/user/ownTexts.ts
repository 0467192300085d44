import { reaction } from 'mobx'
import { preferences } from '~/device/preferences'
import { userStore } from './user'

/**
 * Texts that the phone remembers for each of its users, such as what they searched for. Nobody sees another one's. What was done before
 * signing in goes over to whoever signs in.
 */
export class OwnTexts {
  constructor(private readonly key: string) {
    reaction(() => userStore.currentUserId, this.takeOver, { fireImmediately: true })
  }

  get all() {
    return preferences.readTexts(this.ownKey) ?? []
  }

  keep(texts: string[]) {
    preferences.write(this.ownKey, texts)
  }

  private get ownKey() {
    return userStore.isLoggedIn ? `${this.key}_${userStore.currentUserId}` : this.key
  }

  private readonly takeOver = () => {
    const before = preferences.readTexts(this.key) ?? []
    if (!userStore.isLoggedIn || !before.length) return
    this.keep([...new Set([...before, ...this.all])])
    preferences.remove(this.key)
  }
}
