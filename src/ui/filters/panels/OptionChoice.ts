import type { SearchFilterField } from '~/api/search/filters'
import { makeState } from '~/device/makeState'
import { showToastMessage } from '~/ui/feedback/feedback'
import { isChosen } from '~/ui/input/choices/option'

export class OptionChoice {
  constructor(
    public chosen: string[],
    private readonly field: SearchFilterField,
  ) {
    makeState(this)
  }

  /**
   * Handles a tap on an option. In a single choice, a second tap deselects it, and an option without a value, such as "全部",
   * replaces the chosen one. In a multiple choice, such an option does nothing.
   */
  toggle(value: string) {
    const { multiple, most, label } = this.field
    if (!value && multiple) return
    const others = this.chosen.filter((one) => one !== value)
    const isNew = others.length === this.chosen.length
    const kept = multiple ? others : []
    if (isNew && most && kept.length >= most) return void showToastMessage(`最多选择${most}个${label}`)
    this.chosen = isNew ? [...kept, value] : kept
  }

  has(value: string) {
    return isChosen(this.chosen, value, !this.field.multiple)
  }

  hasAll(values: string[]) {
    return values.length > 0 && values.every((value) => this.chosen.includes(value))
  }

  toggleAll(values: string[]) {
    this.chosen = this.hasAll(values) ? [] : values
  }

  clear() {
    this.chosen = []
  }
}
