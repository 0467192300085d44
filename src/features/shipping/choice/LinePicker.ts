import type { ShippingLine } from '~/api/shipping/line'
import { makeState } from '~/device/makeState'
import { withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { isPortFree } from '../lines/isPortFree'
import { canTake, codeOf, isWithinReach, shownOf } from '../lines/ways'
import { knowsFirstTip, wantsToIdentify } from './questions'
import type { ShippingChoice } from './ShippingChoice'

/** The list of lines, and what a tap on a line or port leads to before it is chosen. */
export class LinePicker {
  /** The user has asked for the other ports, and may want to see those of the next line, too. */
  showsAllPorts = false

  constructor(private readonly choice: ShippingChoice) {
    makeState(this)
  }

  private get offered() {
    return this.choice.info?.express_list ?? []
  }

  /** Those that show: of merged orders only what can be taken, or will be once something is done for it, as long as there is any. */
  get lines() {
    const { isMerging, way } = this.choice
    const useful = this.offered.filter((line) => !isMerging || isWithinReach(shownOf(line, way?.type)))
    return useful.length ? useful : this.offered
  }

  showAllPorts() {
    this.showsAllPorts = true
  }

  /** Takes the first port of the line that is free. */
  async chooseLine({ type }: ShippingLine) {
    if (!(await this.canChoose(type, '暂不支持当前物流~'))) return
    const line = this.lineOf(type)
    if (line) await this.choice.chooseWay(codeOf(line))
  }

  async choosePort(code: string) {
    const line = this.offered.find(({ children }) => children.some(({ type }) => type === code))
    if (line && !canTake(line)) {
      const refusal = `当前不可选${shownOf(line, code).port_info?.port_desc ?? ''}口岸`
      if (!(await this.canChoose(line.type, refusal, '提示'))) return
    }
    if (await isPortFree(code, this.choice.pricing)) await this.choice.chooseWay(code)
  }

  /**
   * Whether a line can be chosen now. One that was closed is looked at again, since the customs or the warehouse may be done with what kept
   * it so. Then the user verifies his name where the line asks for it, and reads what it has to say first. `refusal` is for a closed line
   * that doesn't say why.
   */
  private async canChoose(type: string, refusal: string, title = ''): Promise<boolean> {
    const { choice } = this
    let line = this.lineOf(type)
    if (!line || !canTake(line)) {
      await withLoading(choice.pricing.refresh)
      line = this.lineOf(type)
    }
    if (!line || !canTake(line)) {
      await showNotice(line?.msg || refusal, { title, confirmText: '我知道了' })
      return false
    }
    const shown = shownOf(line, choice.way?.type)
    if (!shown.need_auth) return shown.type !== choice.way?.type && knowsFirstTip(shown)
    if (!(await wantsToIdentify(shown))) return false
    await choice.identify()
    return this.lineOf(type)?.need_auth === false && this.canChoose(type, refusal, title)
  }

  private lineOf(type: string) {
    return this.offered.find((line) => line.type === type)
  }
}
