import { userUpdateInfoByUid } from '~/api/account/account'
import { uploadUploadImage } from '~/api/content/upload'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, withLoading } from '~/ui/feedback/feedback'
import { pickPhoto } from '~/ui/photo/sendPhoto'
import { shrinkImageForUpload } from '~/ui/photo/shrink'

/** Lets the user choose a new face. A photo that doesn't get through is kept for another try. */
export async function changeAvatar() {
  const photo = await pickPhoto({ crop: true })
  if (!photo) return
  const user = userStore.currentUserId
  for (let content = await send(photo); content; content = await send(photo)) {
    // Another user has signed in meanwhile, and the picture isn't his.
    if (userStore.currentUserId !== user) return
    const wantsMore = await showConfirmDialog({ title: '头像没有更换', content, confirmText: '重试' })
    if (!wantsMore) return
  }
}

/** Answers why the face was not taken, if so. */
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
