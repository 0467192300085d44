import type { ShippingLine } from '~/api/shipping/line'
import { makeState } from '~/device/makeState'
import { withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { checkPort } from '../lines/checkPort'
import { canBecomeSelectable, defaultRouteCode, isSelectable, shownRouteOf } from '../lines/routes'
import { confirmFirstTip, confirmVerification } from './questions'
import type { ShippingChoice } from './ShippingChoice'

export class LinePicker {
  /** Applies to all shipping methods. */
  showsAllPorts = false

  constructor(private readonly choice: ShippingChoice) {
    makeState(this)
  }

  private get offeredLines() {
    return this.choice.info?.express_list ?? []
  }

  /** After a merge, shipping methods out of reach are left out, unless all of them are. */
  get lines() {
    const { isMerging, route } = this.choice
    const usefulLines = this.offeredLines.filter((line) => !isMerging || canBecomeSelectable(shownRouteOf(line, route?.type)))
    return usefulLines.length ? usefulLines : this.offeredLines
  }

  showAllPorts() {
    this.showsAllPorts = true
  }

  /** Chooses the method's first port that takes the parcel. */
  async chooseLine({ type }: ShippingLine) {
    if (!(await this.checkLine(type, '暂不支持当前物流~'))) return
    const line = this.lineOf(type)
    if (line) await this.choice.chooseRoute(defaultRouteCode(line))
  }

  async choosePort(code: string) {
    const line = this.offeredLines.find(({ children }) => children.some(({ type }) => type === code))
    if (line && !isSelectable(line)) {
      const refusal = `当前不可选${shownRouteOf(line, code).port_info?.port_desc ?? ''}口岸`
      if (!(await this.checkLine(line.type, refusal, '提示'))) return
    }
    if (await checkPort(code, this.choice.pricing)) await this.choice.chooseRoute(code)
  }

  /**
   * Reloads a closed shipping method first, and asks for verification if needed. `refusal` shows if a closed one gives no reason.
   */
  private async checkLine(type: string, refusal: string, title = ''): Promise<boolean> {
    const { choice } = this
    let line = this.lineOf(type)
    if (!line || !isSelectable(line)) {
      await withLoading(choice.pricing.refresh)
      line = this.lineOf(type)
    }
    if (!line || !isSelectable(line)) {
      await showNotice(line?.msg || refusal, { title, confirmText: '我知道了' })
      return false
    }
    const shownRoute = shownRouteOf(line, choice.route?.type)
    if (!shownRoute.need_auth) return shownRoute.type !== choice.route?.type && confirmFirstTip(shownRoute)
    if (!(await confirmVerification(shownRoute))) return false
    await choice.verifyIdentity()
    return this.lineOf(type)?.need_auth === false && this.checkLine(type, refusal, title)
  }

  private lineOf(type: string) {
    return this.offeredLines.find((line) => line.type === type)
  }
}
