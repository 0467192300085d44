import dayjs from 'dayjs'
import { jsonToStringList } from '~/api/road/read'
import { preferences, SharedPreferenceKey } from '~/device/preferences'

const { monopolyInviteFriend } = SharedPreferenceKey

/** How many friends came today of whom the user hasn't been told, by their ids and the times of their coming. From now on they are told of. */
export function countNewFriends(friends: ReadonlyMap<string, string>) {
  const today = dayjs().format('YYYY-MM-DD')
  const told = preferences.readJson<Record<string, unknown>>(monopolyInviteFriend) ?? {}
  const toldToday = jsonToStringList(told[today])
  const fresh = [...friends].flatMap(([id, time]) => (time.includes(today) && !toldToday.includes(id) ? [id] : []))
  if (fresh.length) preferences.write(monopolyInviteFriend, { ...told, [today]: [...toldToday, ...fresh] })
  return fresh.length
}
