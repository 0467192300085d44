import { makeState } from '~/device/makeState'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import type { FilingAdvice } from '../openers'
import type { AdviceField } from './naming'

export class Advice {
  texts: FilingAdvice
  /** The visible field. */
  field: AdviceField = 'name'
  readonly validation = new FormValidation(() => this.issue)

  constructor(
    initialTexts?: FilingAdvice,
    private readonly isNameRequired = false,
  ) {
    this.texts = { name: '', model: '', ...initialTexts }
    makeState(this)
  }

  show(field: AdviceField) {
    this.field = field
  }

  setText(text: string) {
    this.texts = { ...this.texts, [this.field]: text }
  }

  private get issue(): FormIssue<AdviceField> | undefined {
    return this.isNameRequired && !this.texts.name.trim() ? ['name', '请输入品名'] : undefined
  }

  check() {
    if (this.issue) this.show('name')
    return this.validation.check()
  }
}
