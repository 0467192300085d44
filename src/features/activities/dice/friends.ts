import { jsonToObject, jsonToStringList } from '~/api/road/read'
import { SharedPreferenceKey } from '~/device/preferences'
import { UserValue } from '~/stores/kept/UserValue'
import { dateToday } from '~/ui/text/time/dates'

/** By the day of their coming. */
const friendsTold = new UserValue(SharedPreferenceKey.monopolyInviteFriend, jsonToObject)

/** How many friends came today of whom the user hasn't been told, by their ids and the times of their coming. From now on they are told of. */
export function countNewFriends(friends: ReadonlyMap<string, string>) {
  const today = dateToday()
  const told = friendsTold.value
  const toldToday = jsonToStringList(told?.[today])
  const fresh = [...friends].flatMap(([id, time]) => (time.includes(today) && !toldToday.includes(id) ? [id] : []))
  if (fresh.length) friendsTold.keep({ ...told, [today]: [...toldToday, ...fresh] })
  return fresh.length
}
