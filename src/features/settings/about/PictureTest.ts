import { downloadUrlBytes } from '~/api/road/http'
import { makeState } from '~/device/makeState'
import { SaidError } from '~/device/SaidError'
import { messageOf, withLoading } from '~/ui/feedback/feedback'

/** Finds out why a picture does or doesn't load on this phone. */
export class PictureTest {
  link = ''
  /** The address under test, which stays while another one is typed. */
  tested = ''
  /** Counts the tests: the same address again is loaded anew. */
  round = 0
  /** What became of the pictures, line by line. */
  report: string[] = []
  /** What the address answered, as text. */
  content = ''

  constructor() {
    makeState(this)
  }

  type(link: string) {
    this.link = link
  }

  tell(line: string) {
    this.report = [...this.report, line]
  }

  async start() {
    this.tested = this.link.trim()
    this.round++
    this.report = []
    await withLoading(async () => {
      try {
        if (!URL.canParse(this.tested)) throw new SaidError('图片下载失败')
        const response = await downloadUrlBytes(this.tested)
        console.debug('response: ', response)
        const bytes = new Uint8Array(await response.arrayBuffer())
        this.tell(`下载：${bytes.length}字节`)
        this.content = new TextDecoder('latin1').decode(bytes.subarray(0, 20_000))
      } catch (error) {
        this.tell(`下载：${messageOf(error)}\n${error instanceof Error ? error.stack : ''}`)
        throw error
      }
    })
  }
}
