import { parseTime } from '~/api/client/chinaTime'
import { jsonToStringOrNone, withDefault } from '~/api/client/read'
import { type Skin, skinGetList, skinListFromJson, skinStatus } from '~/api/content/skins'
import { now } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '../storage/StoredUserValue'
import { userStore } from '../user/user'

const day = 86_400_000

/** Names no pictures, since the app draws them itself. */
const [defaultSkin] = skinListFromJson([{ id: 'default', name: '澄岫市集默认皮肤', status: skinStatus.owned }]) as [Skin]

/** A skin stays valid for one day after its end. If it lacks a date, it is always valid. */
export function isSkinOutOfPeriod({ start_time, expire_time }: Skin, moment = now()) {
  const start = parseTime(start_time)
  const end = parseTime(expire_time)
  return start !== undefined && end !== undefined && (start > moment || end + day <= moment)
}

const storedSkins = new StoredUserValue(SharedPreferenceKey.skinList, skinListFromJson)
const chosenId = new StoredUserValue(SharedPreferenceKey.skinId, withDefault(jsonToStringOrNone, defaultSkin.id))

class SkinStore {
  constructor() {
    makeState(this)
  }

  get skins(): Skin[] {
    return [defaultSkin, ...storedSkins.value]
  }

  get current() {
    const chosen = this.skins.find(({ id }) => id === chosenId.value)
    return chosen && !isSkinOutOfPeriod(chosen) ? chosen : defaultSkin
  }

  async refresh() {
    const { currentUserId } = userStore
    const skins = skinListFromJson(await skinGetList({}))
    if (currentUserId === userStore.currentUserId) storedSkins.set(skins)
  }

  apply(skin: Skin) {
    chosenId.set(skin.id)
  }

  isCurrent = (skin: Skin) => skin.id === this.current.id
}

export const skinStore = new SkinStore()
