import { type RealNameRecord, userSaveUserAuth } from '~/api/account/userAuth'
import { parseUrl } from '~/api/client/parseUrl'
import type { UploadedFile } from '~/api/content/upload'
import { makeState } from '~/device/makeState'
import { identityStatus, refreshIdentityStatus } from '~/stores/user/userAuthTips'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { type IdCardSide, sendIdCardPhoto } from '../sendIdCardPhoto'

/** A photo that the back end has. Its key is the path in its URL: if there is none, the user has to take the photo again. */
function photoAt(url = ''): UploadedFile | undefined {
  return url ? { url, key: parseUrl(url, 'https://here')?.pathname.slice(1) ?? '' } : undefined
}

/** Edits the name and identity card of a person for customs. */
export class RealNameEditor {
  name
  number
  isPayer
  photos: Record<IdCardSide, UploadedFile | undefined>
  hasAgreed = false
  readonly validation = new FormValidation(() => this.issues)

  constructor(private readonly record?: RealNameRecord) {
    const { idcard_name = '', idcard_num = '', is_default = 0, idcard_imgs: [front, back] = [] } = record ?? {}
    this.name = idcard_name
    this.number = idcard_num
    this.isPayer = is_default === 1
    this.photos = { front: photoAt(front), back: photoAt(back) }
    makeState(this)
    void refreshIdentityStatus()
  }

  update(change: Partial<Pick<this, 'name' | 'number' | 'isPayer' | 'hasAgreed'>>) {
    Object.assign(this, change)
  }

  async addPhoto(side: IdCardSide) {
    const photo = await sendIdCardPhoto()
    if (photo) this.photos = { ...this.photos, [side]: photo }
  }

  private get photoKeys() {
    const { front, back } = this.photos
    return [front, back].flatMap((photo) => photo?.key || [])
  }

  private get issues(): (FormIssue<'name' | 'number' | 'agreement' | 'photos'> | false)[] {
    const { length } = this.photoKeys
    const needsPhotos = Boolean(identityStatus.value?.force_upload_idcard)
    return [
      !this.name && ['name', '请输入真实姓名'],
      !this.number && ['number', '请输入身份证号'],
      !this.hasAgreed && ['agreement', '为了保障您的合法权益，请先阅读并同意用户协议和隐私政策'],
      length === 1 && ['photos', '上传身份证需要人像面和国徽面一起上传'],
      needsPhotos && !length && ['photos', '请上传身份证照片'],
    ]
  }

  async save() {
    if (!this.validation.check()) return false
    const { name: idcard_name, number: idcard_num, isPayer: is_default, photoKeys: photos } = this
    const response = await withLoading(() => userSaveUserAuth({ idcard_name, idcard_num, is_default, photos }, this.record?.id))
    if (!response) return false
    void refreshIdentityStatus()
    if (response.reward_text) await showNotice(response.reward_text)
    else showToastMessage(this.record ? '修改成功' : '添加成功')
    return true
  }
}
