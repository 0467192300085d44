import { makeState } from '~/device/makeState'
import type { FormIssue } from '~/ui/input/fields/FormValidation'

export const purposes = { self: '个人自用', give: '馈赠亲友', other: '其他' }
type PurposeKind = keyof typeof purposes
export const purposeKinds = Object.keys(purposes) as PurposeKind[]

export const maxWordingLength = 48

export interface GoodsUse {
  kind: PurposeKind
  /** The user's own words for a purpose that isn't in the list. */
  wording: string
}

export class Purpose {
  kind?: PurposeKind = undefined
  wording = ''

  constructor() {
    makeState(this)
  }

  choose(kind: PurposeKind) {
    this.kind = kind
  }

  /** Text that the user has typed for another purpose stays. */
  startWith({ kind, wording }: GoodsUse) {
    this.kind = kind
    this.wording = wording || this.wording
  }

  /** If the text is too long, it is cut between two characters. */
  setWording(text: string) {
    this.wording = text.slice(0, maxWordingLength).replace(/[\uD800-\uDBFF]$/, '')
  }

  get issue(): FormIssue<'wording'> | undefined {
    return this.kind === 'other' && !this.use ? ['wording', '请输入用途'] : undefined
  }

  get use(): GoodsUse | undefined {
    const { kind, wording } = this
    if (!kind || (kind === 'other' && !wording)) return undefined
    return { kind, wording: kind === 'other' ? wording : '' }
  }
}

export const goodsUseText = ({ kind, wording }: GoodsUse) => (kind === 'other' ? `${purposes.other}:${wording}` : purposes[kind])
