import { downloadUrlBytes } from '~/api/client/http'
import { parseUrl } from '~/api/client/parseUrl'
import { siteIds } from '~/api/sellers/siteIds'
import { makeState } from '~/device/makeState'
import { UserFacingError } from '~/device/UserFacingError'
import { messageOf, withLoading } from '~/ui/feedback/feedback'
import { fallbackUrl, pictureUrls } from '~/ui/picture/pictureFallback'

export class PictureTest {
  link = ''
  /** Stays while the user types another URL. */
  tested = ''
  /** The number of tests so far, so that a second test of the same URL loads the picture again. */
  round = 0
  /** The number of the picture's host that was tried last, counted from 1. */
  host = 1
  report: string[] = []
  /** The beginning of the downloaded file, as text. */
  content = ''

  constructor() {
    makeState(this)
  }

  setLink(link: string) {
    this.link = link
  }

  setHost(host: number) {
    this.host = host
  }

  /** Such as "Retry 2/3". */
  get hostText() {
    return `Retry ${this.host}/${pictureUrls(this.tested, siteIds.mercari).length}`
  }

  addLine(line: string) {
    this.report = [...this.report, line]
  }

  async start() {
    this.tested = this.link.trim()
    this.host = pictureUrls(this.tested, siteIds.mercari).indexOf(fallbackUrl(this.tested) ?? this.tested) + 1
    this.round++
    this.report = []
    await withLoading(async () => {
      try {
        if (!parseUrl(this.tested)) throw new UserFacingError('图片下载失败')
        const response = await downloadUrlBytes(this.tested)
        console.debug('response: ', response)
        const bytes = new Uint8Array(await response.arrayBuffer())
        this.addLine(`下载：${bytes.length}字节`)
        this.content = new TextDecoder('latin1').decode(bytes.subarray(0, 20_000))
      } catch (error) {
        this.addLine(`下载：${messageOf(error)}\n${error instanceof Error ? error.stack : ''}`)
        throw error
      }
    })
  }
}
