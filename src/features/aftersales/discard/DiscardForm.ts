import type { DiscardApplication, PartDescription } from '~/api/aftersales/discard'
import type { UploadedFile } from '~/api/content/upload'
import type { discardTypes } from '~/api/orders/orderGoods'
import { makeState } from '~/device/makeState'
import type { FormIssue } from '~/ui/input/fields/FormValidation'
import { parseWholeNumber } from '~/ui/text/price/amounts'

export const discardPartsHint =
  '选择部分弃件，请填写需要丢弃的物品名称和丢弃数量。每种不同物品需要分别填写描述、数量、说明图片。请描述准确，否则可能因无法执行退回。'

export type DiscardKind = keyof typeof discardTypes

export const maxParts = 10

/** `number` counts from 1. */
export const partFieldName = (number: number) => `丢弃物品描述 ${number}`
export const countFieldName = (number: number) => `${partFieldName(number)} 的数量`

/** A thing that came with an item, and that the user wants to discard. */
export class DiscardedPart implements PartDescription {
  desc = ''
  count = 0
  pictures: readonly UploadedFile[] = []

  constructor() {
    makeState(this)
  }

  describe(desc: string) {
    this.desc = desc
  }

  setCount(digits: string) {
    this.count = Number(parseWholeNumber(digits))
  }

  setPictures(pictures: readonly UploadedFile[]) {
    this.pictures = pictures
  }
}

export class DiscardForm {
  kind?: DiscardKind = undefined
  unfolded?: DiscardKind = undefined
  needsFiling = false
  /** Pictures of the whole item. */
  pictures: readonly UploadedFile[] = []
  parts = [new DiscardedPart()]

  constructor() {
    makeState(this)
  }

  /** A second tap folds the fields, but the kind stays chosen. */
  choose(kind: DiscardKind) {
    if (kind === 'parts' && this.kind !== kind) this.needsFiling = true
    this.kind = kind
    this.unfolded = this.unfolded === kind ? undefined : kind
  }

  unfold() {
    this.unfolded = this.kind
  }

  setNeedsFiling(needsFiling: boolean) {
    this.needsFiling = needsFiling
  }

  setPictures(pictures: readonly UploadedFile[]) {
    this.pictures = pictures
  }

  add() {
    if (this.parts.length < maxParts) this.parts = [...this.parts, new DiscardedPart()]
  }

  remove(part: DiscardedPart) {
    if (this.parts.length > 1) this.parts = this.parts.filter((other) => other !== part)
  }

  get issues(): FormIssue[] {
    if (!this.kind) return [['kind', '请选择丢弃方式']]
    if (this.kind !== 'parts') return []
    const fields = this.parts.flatMap(({ desc, count }, index) => [
      ...(desc.trim() ? [] : [partFieldName(index + 1)]),
      ...(count < 1 ? [countFieldName(index + 1)] : []),
    ])
    return fields.map((field) => [field, `请填写${field}`])
  }

  applicationFor({ count, ...goods }: { order_sn: string; order_goods_id: string; count: number }): DiscardApplication {
    const isWhole = this.kind === 'whole'
    return {
      ...goods,
      isWhole,
      needsFiling: !isWhole && this.needsFiling,
      parts: isWhole
        ? [{ desc: '', count, pictures: this.pictures }]
        : this.parts.map(({ desc, count, pictures }) => ({ desc: desc.trim(), count, pictures })),
    }
  }
}
