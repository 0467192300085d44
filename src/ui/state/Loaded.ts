import { makeAutoObservable, observableRef } from 'mobx'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

/** What a page cannot do without. It is asked for at once; only the newest answer counts, and what is there stays when a later one fails. */
export class Loaded<T> {
  value?: T
  /** Why there is nothing. */
  failure = ''
  private newest = 0

  constructor(private readonly read: () => Promise<T>) {
    makeAutoObservable<this, 'read' | 'newest'>(this, { value: observableRef, read: false, newest: false }, { autoBind: true })
    this.refresh()
  }

  async refresh() {
    const load = ++this.newest
    this.failure = ''
    try {
      const value = await this.read()
      if (load === this.newest) this.value = value
    } catch (error) {
      if (load !== this.newest) return
      if (this.value === undefined) this.failure = messageOf(error)
      else showToastMessage(messageOf(error))
    }
  }
}
