import { observable } from 'mobx'
import type { FilterOption, SearchFilterField } from '~/api/search/filters'
import { makeState } from '~/device/makeState'
import { isChosen } from '~/ui/input/choices/option'

const idOf = ({ value }: FilterOption) => value

/**
 * The chosen options of a tree, such as categories, and the level that the user is on. In a multiple choice, a chosen branch
 * includes all options in it. In a single choice, the user can replace a chosen branch with an option in it.
 */
export class TreeChoice {
  path: FilterOption[] = []
  /** The chosen options when the user opened each branch of `path`. */
  private earlierChoices: string[][] = []
  /** Options that were loaded later, by the values of their branches. */
  private readonly loaded = observable.map<string, FilterOption[]>({}, { deep: false })

  constructor(
    public chosen: string[],
    private readonly field: Pick<SearchFilterField, 'multiple' | 'direct_search'>,
    private readonly close: (chosen: string[]) => unknown,
  ) {
    makeState(this)
  }

  private get multiple() {
    return this.field.multiple
  }

  private get appliesAtOnce() {
    return this.field.direct_search && !this.multiple
  }

  confirm() {
    if (this.appliesAtOnce && !this.chosen.length && this.path.length) this.goUp()
    else this.close(this.chosen)
  }

  setChildren(branch: FilterOption, options: FilterOption[]) {
    this.loaded.set(branch.value, options)
  }

  open(branch: FilterOption) {
    this.path = [...this.path, branch]
    this.earlierChoices = [...this.earlierChoices, this.chosen]
  }

  /** Goes up a level. Returns whether there was one. In a single choice, this also undoes what was chosen on the level. */
  stepBack() {
    if (!this.path.length) return false
    if (!this.multiple) this.chosen = this.earlierChoices.at(-1) ?? this.chosen
    this.goUp()
    return true
  }

  private goUp() {
    this.path = this.path.slice(0, -1)
    this.earlierChoices = this.earlierChoices.slice(0, -1)
  }

  has(option: FilterOption) {
    return this.isIn([...this.path, option])
  }

  countIn(branch: FilterOption) {
    return this.allIn(branch).filter((value) => this.chosen.includes(value)).length
  }

  toggle(option: FilterOption) {
    if (this.has(option)) this.chosen = this.choiceWithout([...this.path, option])
    else this.chosen = this.multiple ? [...this.chosen, option.value] : [option.value]
    if (this.appliesAtOnce) this.confirm()
  }

  /** Whether all options of the current level are chosen. If one tap confirms, this means the branch itself. */
  hasAll(options: FilterOption[]) {
    return (
      this.isIn(this.path) ||
      (!this.appliesAtOnce && options.length > 0 && options.every(({ value }) => this.chosen.includes(value)))
    )
  }

  /**
   * Chooses all options of a level, or none. They are stored one by one in a multiple choice without further levels, otherwise as
   * their branch.
   */
  toggleAll(branch: FilterOption, options: FilterOption[]) {
    const valuesInside = this.allIn(branch)
    const others = this.multiple ? this.chosen.filter((value) => !valuesInside.includes(value)) : []
    const all = this.listsOnlyLeaves(options) ? options.map(idOf) : [branch.value]
    if (this.isIn(this.path)) this.chosen = this.choiceWithout(this.path)
    else this.chosen = this.hasAll(options) ? others : [...others, ...all]
    // After deselecting a whole branch, the user wants another option in it, so the panel stays open.
    if (this.appliesAtOnce && this.chosen.length) this.confirm()
  }

  listsOnlyLeaves(options: FilterOption[]) {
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

  /** Whether the last option of a path is chosen, by itself or with its branch. */
  private isIn(path: FilterOption[]) {
    return (this.multiple ? path : path.slice(-1)).some(({ value }) => isChosen(this.chosen, value, !this.multiple))
  }

  /** Returns the choice without the last option of a path. If its branch was chosen, the branch's other options stay. */
  private choiceWithout(path: FilterOption[]) {
    if (!this.multiple) return []
    const top = path.findIndex(({ value }) => this.chosen.includes(value))
    const removedPath = path.slice(top)
    const siblings = removedPath
      .slice(0, -1)
      .flatMap((option, level) => this.childrenOf(option).filter((child) => child !== removedPath[level + 1]))
    return [...this.chosen.filter((value) => !removedPath.some((option) => option.value === value)), ...siblings.map(idOf)]
  }
}
