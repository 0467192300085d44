import { type Skin, skinGetList, skinListFromJson } from '~/api/content/skins'
import { makeState } from '~/device/makeState'
import { preferences, SharedPreferenceKey } from '~/device/preferences'

const day = 86_400_000

/** The app's own look. Its pictures are drawn by the app, so it names none. */
const [defaultSkin] = skinListFromJson([{ id: 'default', name: '澄岫市集默认皮肤', status: 10 }]) as [Skin]

/** A skin stays valid for one day after its end. One that lacks a date always is. */
export function isSkinOutOfPeriod({ start_time, expire_time }: Skin, now = Date.now()) {
  const start = Date.parse(start_time.replace(' ', 'T'))
  const end = Date.parse(expire_time.replace(' ', 'T'))
  return !Number.isNaN(start + end) && (start > now || end + day <= now)
}

/** The pictures and colours that the user has dressed the app in. */
class SkinStore {
  skins: Skin[] = [defaultSkin]
  current = defaultSkin

  constructor() {
    makeState(this)
  }

  load() {
    const kept = preferences.readJson<unknown[]>(SharedPreferenceKey.skinList)
    this.skins = [defaultSkin, ...skinListFromJson(kept)]
    const chosen = this.skins.find(({ id }) => id === preferences.readText(SharedPreferenceKey.skinId))
    this.current = chosen && !isSkinOutOfPeriod(chosen) ? chosen : defaultSkin
  }

  async refresh() {
    preferences.write(SharedPreferenceKey.skinList, await skinGetList({}))
    this.load()
  }

  apply(skin = defaultSkin) {
    this.current = skin
    preferences.write(SharedPreferenceKey.skinId, skin.id)
  }

  isCurrent = (skin: Skin) => skin.id === this.current.id
}

export const skinStore = new SkinStore()
