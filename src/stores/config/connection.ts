import { makeAutoObservable } from 'mobx'

/** Whether the back end answers. Who failed for want of it can try again once `isLost` is over. */
class Connection {
  isLost = false
  /** How often it came back. */
  returns = 0

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  lost() {
    this.isLost = true
  }

  reached() {
    if (this.isLost) this.returns++
    this.isLost = false
  }
}

export const connection = new Connection()
