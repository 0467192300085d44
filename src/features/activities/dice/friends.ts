import { dateToday } from '~/api/client/chinaTime'
import { jsonToObject, jsonToStringList } from '~/api/client/read'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'

/** By the day on which they joined. */
const announcedFriends = new StoredUserValue(SharedPreferenceKey.monopolyInviteFriend, jsonToObject)

/** After this call, these friends count as announced. */
export function takeNewFriendCount(friends: ReadonlyMap<string, string>) {
  const today = dateToday()
  const announced = announcedFriends.value
  const announcedToday = jsonToStringList(announced?.[today])
  const newIds = [...friends].flatMap(([id, time]) => (time.includes(today) && !announcedToday.includes(id) ? [id] : []))
  if (newIds.length) announcedFriends.set({ ...announced, [today]: [...announcedToday, ...newIds] })
  return newIds.length
}
