import { jsonToObject, jsonToStringList } from '~/api/client/read'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { dateToday } from '~/ui/text/time/dates'

/** The friends of whom the user has been told, by the day on which they joined. */
const announcedFriends = new StoredUserValue(SharedPreferenceKey.monopolyInviteFriend, jsonToObject)

/**
 * How many friends have joined today of whom the user hasn't been told. `friends` has their ids and times.
 * After this call they count as told.
 */
export function countNewFriends(friends: ReadonlyMap<string, string>) {
  const today = dateToday()
  const announced = announcedFriends.value
  const announcedToday = jsonToStringList(announced?.[today])
  const fresh = [...friends].flatMap(([id, time]) => (time.includes(today) && !announcedToday.includes(id) ? [id] : []))
  if (fresh.length) announcedFriends.set({ ...announced, [today]: [...announcedToday, ...fresh] })
  return fresh.length
}
