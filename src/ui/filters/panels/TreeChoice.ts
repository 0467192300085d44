import { observable } from 'mobx'
import type { FilterOption, SearchFilterField } from '~/api/search/filters'
import { makeState } from '~/device/makeState'
import { isChosen } from '~/ui/input/choices/option'

const idOf = ({ value }: FilterOption) => value

/**
 * The options that the user has chosen in a tree, such as categories, and the level that they look at. Where several can be chosen, a chosen
 * branch stands for all options in it. Where only one can be, the user may go on from a chosen branch to an option in it.
 */
export class TreeChoice {
  /** The branches that the user has opened, one inside another. */
  path: FilterOption[] = []
  /** What was chosen when the user opened each branch of `path`. */
  private before: string[][] = []
  /** The options that were loaded for branches which came without them, by the branches' values. */
  private readonly loaded = observable.map<string, FilterOption[]>({}, { deep: false })

  constructor(
    public chosen: string[],
    private readonly field: Pick<SearchFilterField, 'multiple' | 'direct_search'>,
    /** Closes the panel, and returns the chosen options. */
    private readonly close: (chosen: string[]) => unknown,
  ) {
    makeState(this)
  }

  private get multiple() {
    return this.field.multiple
  }

  /** Whether one tap on an option also confirms the choice. */
  private get appliesAtOnce() {
    return this.field.direct_search && !this.multiple
  }

  /** Confirms the choice. Where a tap confirms and the user has just taken their choice back, the panel shows the level above instead. */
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

  /** Goes a level up, and returns whether there was one. Where only one option can be chosen, this also restores the choice from before. */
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

  /** Whether an option of the present level is chosen, by itself or by a branch that it lies in. */
  has(option: FilterOption) {
    return this.isIn([...this.path, option])
  }

  /** How many options in a branch are chosen. */
  countIn(branch: FilterOption) {
    return this.allIn(branch).filter((value) => this.chosen.includes(value)).length
  }

  toggle(option: FilterOption) {
    if (this.has(option)) this.chosen = this.without([...this.path, option])
    else this.chosen = this.multiple ? [...this.chosen, option.value] : [option.value]
    if (this.appliesAtOnce) this.confirm()
  }

  /** Whether all options of the present level are chosen. Where one tap confirms, only a chosen branch counts as that. */
  hasAll(options: FilterOption[]) {
    return (
      this.isIn(this.path) ||
      (!this.appliesAtOnce && options.length > 0 && options.every(({ value }) => this.chosen.includes(value)))
    )
  }

  /**
   * Chooses all options of a level, or none. All of them are stored as their branch or, where several can be chosen and none has options
   * below it, one by one.
   */
  toggleAll(branch: FilterOption, options: FilterOption[]) {
    const inside = this.allIn(branch)
    const others = this.multiple ? this.chosen.filter((value) => !inside.includes(value)) : []
    const all = this.namesEach(options) ? options.map(idOf) : [branch.value]
    if (this.isIn(this.path)) this.chosen = this.without(this.path)
    else this.chosen = this.hasAll(options) ? others : [...others, ...all]
    // A user who takes a whole branch back wants to choose something else in it, so the panel stays open.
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

  /**
   * What stays chosen when the last option of a path is taken back. If a branch above it was chosen, all other options of that branch are.
   */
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
