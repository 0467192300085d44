import { makeAutoObservable } from 'mobx'

/** Whether the back end answers. Who failed for want of it can try again once `isLost` is over. */
class Connection {
  isLost = false

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  lost() {
    this.isLost = true
  }

  reached() {
    this.isLost = false
  }
}

export const connection = new Connection()
