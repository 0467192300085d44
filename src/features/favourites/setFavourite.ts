import { collectCancelCollect, collectCollect, type FavouriteType } from '~/api/lists/collect'
import { userStore } from '~/stores/user/user'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

/** The requests go out one after another, so that the last tap counts. */
let lastRequest = Promise.resolve()

/** The favourites whose requests haven't all ended, with what the back end has accepted so far. */
const changing = new Map<string, { isFavourite: boolean; requests: number }>()

/**
 * Adds or removes a favourite. `show` is called at once, since a loading overlay would swallow the user's next tap, and again with
 * the result once all taps on this favourite have been answered.
 */
export function setFavourite(type: FavouriteType, id: string, isFavourite: boolean, show: (isFavourite: boolean) => void) {
  const owner = userStore.currentUserId
  const key = `${owner} ${type} ${id}`
  const accepted = changing.get(key) ?? { isFavourite: !isFavourite, requests: 0 }
  changing.set(key, accepted)
  accepted.requests++
  show(isFavourite)
  lastRequest = lastRequest.then(async () => {
    // Another user may have signed in meanwhile.
    const isOwner = () => userStore.currentUserId === owner
    try {
      if (isOwner()) await (isFavourite ? collectCollect({ type, value: id }) : collectCancelCollect({ type, values: [id] }))
      accepted.isFavourite = isFavourite
    } catch (error) {
      showToastMessage(messageOf(error))
    }
    if (--accepted.requests) return
    changing.delete(key)
    if (isOwner()) show(accepted.isFavourite)
  })
  return lastRequest
}
