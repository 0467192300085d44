import { userUpdateInfoByUid } from '~/api/account/account'
import { type UploadedFile, uploadUploadImage } from '~/api/content/upload'
import { makeState } from '~/device/makeState'
import { oneAtATime } from '~/navigation/oneAtATime'
import { dialog } from '~/navigation/opener'
import { personalCenter } from '~/stores/user/personalCenter'
import { messageOf, withLoading } from '~/ui/feedback/feedback'
import { sendPhoto } from '~/ui/photo/sendPhoto'

export interface ShareOrderProfile {
  nickname: string
  /** URL of the picture, or an empty text. */
  avatar: string
}

export const showShareOrderProfileEditDialog = dialog<ShareOrderProfile>(() => import('./ShareOrderProfileEditDialog'))

export class ProfileEdit {
  nickname: string
  picture?: UploadedFile = undefined
  failure = ''

  constructor(private readonly profile: ShareOrderProfile) {
    this.nickname = profile.nickname
    makeState(this)
  }

  get avatar() {
    return this.picture?.url ?? this.profile.avatar
  }

  setNickname(nickname: string) {
    this.nickname = nickname
    this.failure = ''
  }

  private update(changed: Partial<Pick<this, 'picture' | 'failure'>>) {
    Object.assign(this, changed)
  }

  readonly choosePicture = oneAtATime(async () => {
    const picture = await sendPhoto({ upload: uploadUploadImage })
    if (picture) this.update({ picture, failure: '' })
  })

  readonly save = oneAtATime(async () => {
    const nickname = this.nickname.trim()
    if (!nickname && !this.picture) {
      this.update({ failure: '请输入昵称' })
      return false
    }
    const isSaved = await withLoading(async () => {
      try {
        await userUpdateInfoByUid({ ...(nickname && { nickname }), ...(this.picture && { avatar: this.picture.key }) })
        return true
      } catch (error) {
        this.update({ failure: messageOf(error) })
        return false
      }
    })
    if (isSaved) personalCenter.refresh().catch(() => {})
    return Boolean(isSaved)
  })
}
