import { makeState } from '~/device/makeState'
import { showToastMessage } from '~/ui/feedback/feedback'
import { focusWrongField } from './field'

/** What a form lacks: the field that is missing or wrong, and the words that ask for it. */
export type Lack<Field extends string> = readonly [field: Field, say: string]

/**
 * Asks for what a form lacks, the first thing first. The words show as a toast, and at the field itself until the user has mended it:
 * `error={asking.errorAt('name')}`.
 */
export class Asking<Field extends string> {
  private asked = ''

  constructor(private readonly lack: () => Lack<Field> | undefined) {
    makeState(this)
  }

  errorAt(field: Field) {
    const [lacking, say] = this.lack() ?? []
    return lacking === field && say === this.asked ? say : undefined
  }

  /** Whether the form lacks nothing. If it does, the user is asked for that, and the field takes the focus. */
  isComplete() {
    const [, say = ''] = this.lack() ?? []
    this.asked = say
    showToastMessage(say)
    if (say) focusWrongField()
    return !say
  }
}
