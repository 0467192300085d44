import { makeState } from '~/device/makeState'
import { feedback } from '~/ui/feedback/feedback'
import { focusIssue } from './field'

export type FormIssue<Field extends string = string> = readonly [field: Field, text: string]

/** One issue, or all, in the order of the page. */
type Issues<Field extends string> = FormIssue<Field> | undefined | readonly (FormIssue<Field> | false | undefined)[]

const isOne = <Field extends string>(issues: Issues<Field>): issues is FormIssue<Field> => typeof issues?.[0] === 'string'

/** `isSilent`: the field shows the same text. */
export function showIssue([field, text]: FormIssue, isSilent = false) {
  feedback.showToast(text, isSilent)
  focusIssue(field)
}

/**
 * Shows what a form lacks. The first issue appears in a toast, and each at its field until it is fixed:
 * `error={validation.errorAt('name')}`. Parts without space for a text, such as a tick, blink: `data-section="tick"`.
 */
export class FormValidation<Field extends string> {
  /** The texts of the issues that the user has seen. */
  private shownTexts: string[] = []
  /** The fields that show their own issues. */
  private readonly fieldsWithError = new Set<Field>()

  constructor(private readonly find: () => Issues<Field>) {
    makeState(this)
  }

  private get issues() {
    const issues = this.find()
    return isOne(issues) ? [issues] : (issues ?? []).filter((issue) => issue !== undefined && issue !== false)
  }

  /** For the form's main button: `issue={validation.hasIssue}`. */
  get hasIssue() {
    return this.issues.length > 0
  }

  errorAt(field: Field) {
    this.fieldsWithError.add(field)
    const [, text = ''] = this.issues.find(([name]) => name === field) ?? []
    return this.shownTexts.includes(text) ? text : undefined
  }

  /** Returns whether the form is complete. If not, shows the user what is missing. */
  check() {
    const [issue] = this.issues
    this.shownTexts = this.issues.map(([, text]) => text)
    if (issue) showIssue(issue, this.fieldsWithError.has(issue[0]))
    return !issue
  }
}
