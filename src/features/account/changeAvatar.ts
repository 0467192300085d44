import { userUpdateInfoByUid } from '~/api/account/account'
import { uploadUploadImage } from '~/api/content/upload'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, withLoading } from '~/ui/feedback/feedback'
import { pickPhoto } from '~/ui/photo/sendPhoto'
import { shrinkImageForUpload } from '~/ui/photo/shrink'

export async function changeAvatar() {
  const photo = await pickPhoto({ crop: true })
  if (!photo) return
  const user = userStore.currentUserId
  for (let content = await send(photo); content; content = await send(photo)) {
    // Another user has signed in meanwhile, who must not get this photo.
    if (userStore.currentUserId !== user) return
    const wantsMore = await showConfirmDialog({ title: '头像没有更换', content, confirmText: '重试' })
    if (!wantsMore) return
  }
}

/** Returns the reason for a failure, or an empty text. */
const send = (photo: File) =>
  withLoading(async () => {
    try {
      const { key } = await uploadUploadImage(await shrinkImageForUpload(photo))
      await userUpdateInfoByUid({ avatar: key })
    } catch (error) {
      return messageOf(error)
    }
    await personalCenter.refresh()
    return ''
  })
