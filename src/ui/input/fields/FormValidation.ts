import { makeState } from '~/device/makeState'
import { feedback } from '~/ui/feedback/feedback'
import { focusIssue } from './field'

/** What is missing: the field, or the part of the page, that the user must see to, and the words that ask for it. */
export type FormIssue<Field extends string = string> = readonly [field: Field, say: string]

/** One lack, or all there are, the first thing first. */
type Lacks<Field extends string> = FormIssue<Field> | undefined | readonly (FormIssue<Field> | false | undefined)[]

const isOne = <Field extends string>(lacks: Lacks<Field>): lacks is FormIssue<Field> => typeof lacks?.[0] === 'string'

/** Asks for what is missing by a toast, and leads there. The toast is silent where the field says the same words. */
export function showIssue([field, say]: FormIssue, isSilent = false) {
  feedback.showToast(say, isSilent)
  focusIssue(field)
}

/**
 * Asks for what a form lacks, the first thing first. Its words show as a toast, and those for each field at the field itself until the user
 * has mended it: `error={asking.errorAt('name')}`. What has no room for words, such as a tick, blinks: `data-section="tick"`.
 */
export class FormValidation<Field extends string> {
  /** The words that the user has been asked by. */
  private asked: string[] = []
  /** The fields that show what is wrong with them. */
  private readonly marked = new Set<Field>()

  constructor(private readonly find: () => Lacks<Field>) {
    makeState(this)
  }

  private get lacks() {
    const found = this.find()
    return isOne(found) ? [found] : (found ?? []).filter((lack) => lack !== undefined && lack !== false)
  }

  /** Whether anything is missing, for the look of the form's main button: `lack={asking.hasLack}`. */
  get hasIssue() {
    return this.lacks.length > 0
  }

  errorAt(field: Field) {
    this.marked.add(field)
    const [, say = ''] = this.lacks.find(([lacking]) => lacking === field) ?? []
    return this.asked.includes(say) ? say : undefined
  }

  /** Whether the form lacks nothing. If it does, the user is asked for that, and led to it. */
  isComplete() {
    const [lack] = this.lacks
    this.asked = this.lacks.map(([, say]) => say)
    if (lack) showIssue(lack, this.marked.has(lack[0]))
    return !lack
  }
}
