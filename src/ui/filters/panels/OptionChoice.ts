import { makeAutoObservable, observableRef } from 'mobx'

/** What is ticked in a list of options. */
export class OptionChoice {
  constructor(
    public chosen: string[],
    private readonly multiple: boolean,
  ) {
    makeAutoObservable<this, 'multiple'>(this, { chosen: observableRef, multiple: false }, { autoBind: true })
  }

  /** With one choice only, a tap on it takes it back. */
  toggle(value: string) {
    const others = this.chosen.filter((one) => one !== value)
    const isNew = others.length === this.chosen.length
    const kept = this.multiple ? others : []
    this.chosen = isNew ? [...kept, value] : kept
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
