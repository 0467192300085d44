import { collectCancelCollect, collectCollect, type FavouriteType } from '~/api/lists/collect'
import { userStore } from '~/stores/user/user'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

/** The requests go out one after another, so that the last tap counts. */
let lastRequest = Promise.resolve()

/**
 * Adds or removes a favourite. `show` is called at once, since a loading overlay would swallow the user's next tap, and again if
 * the request fails.
 */
export function setFavourite(type: FavouriteType, id: string, isFavourite: boolean, show: (isFavourite: boolean) => void) {
  const owner = userStore.currentUserId
  show(isFavourite)
  lastRequest = lastRequest.then(async () => {
    // Another user may have signed in meanwhile.
    if (userStore.currentUserId !== owner) return
    try {
      await (isFavourite ? collectCollect({ type, value: id }) : collectCancelCollect({ type, values: [id] }))
    } catch (error) {
      show(!isFavourite)
      showToastMessage(messageOf(error))
    }
  })
  return lastRequest
}
