import { type UploadedFile, uploadUploadImage } from '~/api/content/upload'
import {
  type ShareConfig,
  type SharePlatform,
  shareOrderCommitShareOrder,
  shareOrderGetShareConfig,
  titledPlatforms,
} from '~/api/posts/offsitePosts'
import { makeState } from '~/device/makeState'
import { oneAtATime } from '~/navigation/oneAtATime'
import { sendWithLoading, showToastMessage } from '~/ui/feedback/feedback'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { showChoiceSheet } from '~/ui/input/pickers/openers'
import { pickPhoto, sendPhoto } from '~/ui/photo/sendPhoto'
import { Query } from '~/ui/state/Query'
import { openSubmittedShareOrdersPage } from '../openers'

export interface OffsiteShareArgs {
  order_sn?: string
  /** The page from which the user came, as the link named it. */
  from?: string
}

const maxPictureBytes = 4_900_000

/** By the code of the platform. */
export const titleFields: Partial<Record<string, { label: string; placeholder: string }>> = {
  [titledPlatforms.forum]: { label: '贴吧名称', placeholder: '请输入您晒单所在的贴吧名称' },
  [titledPlatforms.other]: { label: '平台名称', placeholder: '请输入您晒单所在的平台名称' },
}

interface Fields {
  order_sn: string
  link: string
  title: string
  platform?: SharePlatform
  picture?: UploadedFile
}

export class OffsiteShareSubmission implements Fields {
  order_sn: string
  link = ''
  title = ''
  platform?: SharePlatform = undefined
  picture?: UploadedFile = undefined
  readonly config: Query<ShareConfig>
  readonly validation = new FormValidation(() => this.issues)

  constructor(
    private readonly args: OffsiteShareArgs,
    private readonly leave: () => void,
  ) {
    this.order_sn = args.order_sn ?? ''
    this.config = new Query(
      () => shareOrderGetShareConfig({ order_sn: args.order_sn, src: args.from }),
      args.order_sn ? 'order' : undefined,
    )
    makeState(this)
  }

  change(changes: Partial<Fields>) {
    Object.assign(this, changes)
  }

  /** If the user taps the chosen platform again, none is chosen. */
  async choosePlatform() {
    const platforms = this.config.value?.platform_list ?? []
    const now = platforms.findIndex(({ platform }) => platform === this.platform?.platform)
    const chosen = await showChoiceSheet({ title: '选择平台', labels: platforms.map(({ name }) => name), index: now })
    console.debug(`on platform ${chosen === undefined ? undefined : platforms[chosen]?.name}`)
    if (chosen !== undefined) this.change({ platform: chosen === now ? undefined : platforms[chosen] })
  }

  restorePlatform(code: unknown) {
    this.change({ platform: this.config.value?.platform_list.find(({ platform }) => platform === code) })
  }

  readonly pickPicture = oneAtATime(async () => {
    const photo = await pickPhoto({})
    if (!photo) return
    if (photo.size > maxPictureBytes) return void showToastMessage('您上传的文件太大，请压缩后上传')
    const picture = await sendPhoto({ photo, upload: uploadUploadImage })
    if (picture) this.change({ picture })
  })

  get hasUnsent() {
    return Boolean(this.link || this.title || this.picture)
  }

  private get issues(): (FormIssue<keyof Fields> | false)[] {
    const { order_sn, link, platform, title, picture } = this
    const titleField = platform && titleFields[platform.platform]
    return [
      !order_sn.trim() && ['order_sn', '请输入订单号'],
      !link.trim() && ['link', '请填写晒单链接'],
      !platform && ['platform', '请选择晒单平台'],
      Boolean(titleField) && !title.trim() && ['title', `请输入${titleField?.label}`],
      !picture && ['picture', '请上传图片'],
    ]
  }

  readonly submit = oneAtATime(async () => {
    const { platform, picture } = this
    if (!this.validation.check() || !platform || !picture) return
    const { from: src } = this.args
    const params = {
      platform: platform.platform,
      img: picture.key,
      order_sn: this.order_sn.trim(),
      link: this.link.trim(),
      title: this.title.trim(),
      ...(src && { src }),
    }
    const outcome = await sendWithLoading(() => shareOrderCommitShareOrder(params))
    if (outcome === 'refused') return
    // The list of offsite posts replaces the form, so that the user doesn't send it twice. If the response was lost, the form
    // stays open below the list.
    if (outcome === 'sent') {
      showToastMessage('提交成功')
      this.leave()
    }
    void openSubmittedShareOrdersPage()
  })
}
