import { makeState } from '~/device/makeState'

export const purposes = { self: '个人自用', give: '馈赠亲友', other: '其他' }
type PurposeKind = keyof typeof purposes
export const purposeKinds = Object.keys(purposes) as PurposeKind[]

export const longestWording = 48

/** What the goods in a parcel are for. */
export interface GoodsUse {
  kind: PurposeKind
  /** The user's own words for another purpose. */
  wording: string
}

/** The purpose of the goods while the user is still choosing it. */
export class Purpose {
  kind?: PurposeKind = undefined
  wording = ''

  constructor() {
    makeState(this)
  }

  choose(kind: PurposeKind) {
    this.kind = kind
  }

  /** Begins with what was confirmed before. Words that were typed for another purpose stay. */
  startWith({ kind, wording }: GoodsUse) {
    this.kind = kind
    this.wording = wording || this.wording
  }

  /** What is too long ends with a whole character. */
  write(text: string) {
    this.wording = text.slice(0, longestWording).replace(/[\uD800-\uDBFF]$/, '')
  }

  /** The customs can't do with an empty one. */
  get use(): GoodsUse | undefined {
    const { kind, wording } = this
    if (!kind || (kind === 'other' && !wording)) return undefined
    return { kind, wording: kind === 'other' ? wording : '' }
  }
}

/** As the customs read it. */
export const useText = ({ kind, wording }: GoodsUse) => (kind === 'other' ? `${purposes.other}:${wording}` : purposes[kind])
