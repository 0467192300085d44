import { makeState } from '~/device/makeState'
import { feedback } from '~/ui/feedback/feedback'
import { leadToLack } from './field'

/** What a form lacks: the field that is missing or wrong, and the words that ask for it. */
export type Lack<Field extends string> = readonly [field: Field, say: string]

/**
 * Asks for what a form lacks, the first thing first. The words show as a toast, and at the field itself until the user has mended it:
 * `error={asking.errorAt('name')}`. What has no room for words, such as a tick, is at least brought into view: `data-section="tick"`.
 */
export class Asking<Field extends string> {
  private asked = ''
  /** The fields that show what is wrong with them. */
  private readonly marked = new Set<Field>()

  constructor(private readonly lack: () => Lack<Field> | undefined) {
    makeState(this)
  }

  errorAt(field: Field) {
    this.marked.add(field)
    const [lacking, say] = this.lack() ?? []
    return lacking === field && say === this.asked ? say : undefined
  }

  /** Whether the form lacks nothing. If it does, the user is asked for that, and led to it. */
  isComplete() {
    const [field, say = ''] = this.lack() ?? []
    this.asked = say
    if (!field) return true
    feedback.showToast(say, this.marked.has(field))
    leadToLack(field)
    return false
  }
}
