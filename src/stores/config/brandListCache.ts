import { now } from '~/device/clock'
import { PlainPreferenceKey, preferences } from '~/device/preferences'

/** The brands of the fashion site: a long list that changes rarely, kept for a day. */
export const brandListCache = {
  save(list: string) {
    preferences.write(PlainPreferenceKey.brandList, list)
    preferences.write(PlainPreferenceKey.brandListTime, now())
  },
  read() {
    const age = now() - (preferences.readInt(PlainPreferenceKey.brandListTime) ?? 0)
    return (age < 86_400_000 && preferences.readText(PlainPreferenceKey.brandList)) || undefined
  },
  clear: () => preferences.remove(PlainPreferenceKey.brandList),
}
