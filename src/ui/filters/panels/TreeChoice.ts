import { observable } from 'mobx'
import type { FilterOption, SearchFilterField } from '~/api/search/filters'
import { makeState } from '~/device/makeState'
import { isChosen } from '~/ui/input/choices/option'

const idOf = ({ value }: FilterOption) => value

/**
 * What is chosen in a tree, and where in it the user looks. Where several can be chosen, a branch stands for all that lies in it. Where
 * only one can, whoever has chosen a branch may still narrow it down to something in it.
 */
export class TreeChoice {
  /** The branches that were opened, one inside another. */
  path: FilterOption[] = []
  /** What was chosen when each of them was opened. */
  private before: string[][] = []
  /** What was loaded of branches that came without their options, by their values. */
  private readonly loaded = observable.map<string, FilterOption[]>({}, { deep: false })

  constructor(
    public chosen: string[],
    private readonly field: Pick<SearchFilterField, 'multiple' | 'direct_search'>,
    /** Hands the choice on. */
    private readonly close: (chosen: string[]) => unknown,
  ) {
    makeState(this)
  }

  private get multiple() {
    return this.field.multiple
  }

  /** A single choice that applies at once needs no second tap. */
  private get appliesAtOnce() {
    return this.field.direct_search && !this.multiple
  }

  /** Ends the choice. One that applies at once goes a level up instead while nothing is chosen, for something else there. */
  confirm() {
    if (this.appliesAtOnce && !this.chosen.length && this.path.length) this.goUp()
    else this.close(this.chosen)
  }

  learn(branch: FilterOption, options: FilterOption[]) {
    this.loaded.set(branch.value, options)
  }

  open(branch: FilterOption) {
    this.path = [...this.path, branch]
    this.before = [...this.before, this.chosen]
  }

  /** Goes a level up. Answers whether there was one. Where only one can be chosen, whoever turns back has changed nothing. */
  stepBack() {
    if (!this.path.length) return false
    if (!this.multiple) this.chosen = this.before.at(-1) ?? this.chosen
    this.goUp()
    return true
  }

  private goUp() {
    this.path = this.path.slice(0, -1)
    this.before = this.before.slice(0, -1)
  }

  /** Whether an option of the present level is chosen, by itself or with all that it lies in. */
  has(option: FilterOption) {
    return this.isIn([...this.path, option])
  }

  /** How many things are chosen in a branch. */
  countIn(branch: FilterOption) {
    return this.allIn(branch).filter((value) => this.chosen.includes(value)).length
  }

  toggle(option: FilterOption) {
    if (this.has(option)) this.chosen = this.without([...this.path, option])
    else this.chosen = this.multiple ? [...this.chosen, option.value] : [option.value]
    if (this.appliesAtOnce) this.confirm()
  }

  /** Whether everything of the present level is chosen. A choice that applies at once is either the branch or something in it. */
  hasAll(options: FilterOption[]) {
    return (
      this.isIn(this.path) ||
      (!this.appliesAtOnce && options.length > 0 && options.every(({ value }) => this.chosen.includes(value)))
    )
  }

  /** All of a level is its branch or, where several can be chosen and none has more in it, each of them. */
  toggleAll(branch: FilterOption, options: FilterOption[]) {
    const inside = this.allIn(branch)
    const others = this.multiple ? this.chosen.filter((value) => !inside.includes(value)) : []
    const all = this.namesEach(options) ? options.map(idOf) : [branch.value]
    if (this.isIn(this.path)) this.chosen = this.without(this.path)
    else this.chosen = this.hasAll(options) ? others : [...others, ...all]
    // Who takes a whole branch back looks for something else in it.
    if (this.appliesAtOnce && this.chosen.length) this.confirm()
  }

  namesEach(options: FilterOption[]) {
    return this.multiple && options.length > 0 && !options.some(({ has_child }) => has_child >= 1)
  }

  clear() {
    this.chosen = []
  }

  private childrenOf({ value, children }: FilterOption) {
    return this.loaded.get(value) ?? children
  }

  private allIn(option: FilterOption): string[] {
    return [option.value, ...this.childrenOf(option).flatMap(this.allIn)]
  }

  /** Whether the last option of a path is chosen, by itself or with a branch that it lies in. */
  private isIn(path: FilterOption[]) {
    return (this.multiple ? path : path.slice(-1)).some(({ value }) => isChosen(this.chosen, value, !this.multiple))
  }

  /** What stays chosen when the last option of a path goes: of a branch that it lies in, everything else. */
  private without(path: FilterOption[]) {
    if (!this.multiple) return []
    const top = path.findIndex(({ value }) => this.chosen.includes(value))
    const gone = path.slice(top)
    const beside = gone
      .slice(0, -1)
      .flatMap((option, level) => this.childrenOf(option).filter((child) => child !== gone[level + 1]))
    return [...this.chosen.filter((value) => !gone.some((option) => option.value === value)), ...beside.map(idOf)]
  }
}
