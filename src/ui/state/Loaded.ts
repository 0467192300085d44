import { makeAutoObservable, observableRef } from 'mobx'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

/** What a page cannot do without. It is asked for at once, and what is there stays when a later request fails. */
export class Loaded<T> {
  value?: T
  /** Why there is nothing. */
  failure = ''
  private readonly answer = new NewestAnswer()

  constructor(private readonly read: () => Promise<T>) {
    makeAutoObservable<this, 'read' | 'answer'>(this, { value: observableRef, read: false, answer: false }, { autoBind: true })
    this.refresh()
  }

  /** Something that was changed has answered how it is now. What was asked for before doesn't count any more. */
  take(value: T) {
    this.answer.drop()
    this.failure = ''
    this.value = value
  }

  refresh() {
    this.failure = ''
    return this.answer.askAgain(
      this.read,
      (value) => {
        this.value = value
      },
      (error) => {
        if (this.value === undefined) this.failure = messageOf(error)
        else showToastMessage(messageOf(error))
      },
    )
  }
}
