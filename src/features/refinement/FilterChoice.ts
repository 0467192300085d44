import type { FilterOption, SearchFilterField } from '~/api/search/filters'
import type { SearchSyncFilter } from '~/api/search/goods'
import type { QuickFilter } from '~/api/search/quickFilters'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { retryOnReconnect } from '~/stores/config/connection'
import { type ListOptions, siteOptions } from '~/stores/search/siteOptions'
import { type FilterTag, namesOf, tagOf, tagsOf } from './filterTags'
import { chosenOptionsIn, emptyValues, type FilterValues, pathTo, tidyValues, valueFor, withoutEmpty } from './filterValues'

/**
 * The filters of one site's results, or of `all` sites. The filter sheet, the bar above the results, its tags and the requests
 * all use the same `values`.
 */
export class FilterChoice {
  /** The filters on the filter sheet. */
  fields: SearchFilterField[] = []
  /** The filters in the bar above the results. */
  quickFilters: QuickFilter[] = []

  constructor(
    readonly siteId: string,
    public values: FilterValues = {},
    private readonly listOptions: ListOptions = siteOptions,
  ) {
    makeState(this)
    void retryOnReconnect(this.loadQuickFilters)
  }

  get isActive() {
    return Object.keys(this.values).length > 0
  }

  /** In the JSON, switches and units are numbers. */
  get inJson(): Record<string, string | number> {
    const numbers = this.fields.flatMap(({ name, type, units }) => (type === 'switch' ? name : (units?.sub_name ?? [])))
    return Object.fromEntries(
      Object.entries(this.values).map(([name, value]) => [name, numbers.includes(name) ? Number(value) : value]),
    )
  }

  /** If a filter of the bar sets several fields, they share one tag. */
  get tags(): FilterTag[] {
    const chosen = this.quickFilters.filter(this.isOn)
    const quick = chosen.map(({ label, filters }) => ({ label, without: emptyValues(Object.keys(filters)), isQuick: true }))
    const fields = this.fields.filter(({ name }) => !chosen.some(({ filters }) => name in filters))
    const read = this.listOptions.hasTagPerOption ? tagsOf : tagOf
    return [...quick, ...fields.flatMap((field) => read(field, this.values) ?? [])]
  }

  /** Whether a tap beside the filter sheet leaves it open. */
  get staysOpen() {
    return this.listOptions.staysOpen ?? false
  }

  get buttons() {
    return this.listOptions.buttons ?? 'done'
  }

  isOn({ filters }: QuickFilter) {
    return Object.entries(filters).every(([name, value]) => this.values[name] === value)
  }

  toggle(filter: QuickFilter) {
    if (this.isOn(filter)) this.remove(Object.keys(filter.filters))
    else this.set(filter.filters)
  }

  /** An empty value removes a filter. */
  set(changes: FilterValues) {
    this.values = withoutEmpty({ ...this.values, ...changes })
  }

  remove(names: string[]) {
    this.set(emptyValues(names))
  }

  replace({ values, fields }: FilterChoice) {
    console.debug('[Filter] params =', values)
    this.fields = fields
    this.values = values
    this.tidy()
  }

  clear() {
    this.values = {}
  }

  /** Keeps the filters that only the bar offers. */
  reset() {
    const onSheet = this.fields.flatMap(namesOf)
    const onBar = this.quickFilters.flatMap(({ filters }) => Object.keys(filters))
    this.remove(Object.keys(this.values).filter((name) => onSheet.includes(name) || !onBar.includes(name)))
  }

  chosen(field: SearchFilterField) {
    return chosenOptionsIn(this.values, field)
  }

  choose(field: SearchFilterField, options: string[]) {
    console.debug(`[CheckBox] ${options}`)
    this.set({ [field.name]: valueFor(this.fieldNow(field), options) })
  }

  unitOf({ units }: SearchFilterField) {
    return this.values[units?.sub_name ?? ''] ?? String(units?.list[0]?.type ?? '')
  }

  /** `value` is `from,to`. When first set, a missing end comes from the field. */
  chooseRange(field: SearchFilterField, value: string) {
    const { name, min, max, units } = field
    const [from, to] = value.split(',')
    const range = this.values[name] ? value : [from || min || '', to || max || ''].join()
    console.debug(`[Filter] range = ${range}`)
    this.set({ [name]: range, ...(units && { [units.sub_name]: this.unitOf(field) }) })
  }

  /** A copy for the filter sheet, whose `values` count only once the user confirms them. Values from a link are tidied first. */
  draft() {
    this.tidy()
    const draft = new FilterChoice(this.siteId, this.values, this.listOptions)
    draft.fields = this.fields
    return draft
  }

  tidy() {
    this.values = tidyValues(this.values, this.fields, this.quickFilters)
  }

  async loadFields() {
    await Promise.all([this.fields.length || this.loadFieldList(), this.loadQuickFilters().catch(() => {})])
    await this.loadChosen()
    return this.fields
  }

  async loadOptions(filter: SearchFilterField, parent?: FilterOption) {
    const field = this.fieldNow(filter)
    const branch = parent && pathTo(field.options, parent.value)?.at(-1)
    const knownOptions = branch ? branch.children : field.options
    const link = linkTo(field, branch)
    if (knownOptions.length || !link) return knownOptions
    const loaded = await (this.listOptions.linkedOptions ?? siteOptions.linkedOptions)(link)
    this.change(field.name, ({ options }) => ({ options: branch ? withChildren(options, branch.value, loaded) : loaded }))
    return loaded
  }

  /** Some filters have other options for each keyword. */
  async applyLinks(links: SearchSyncFilter) {
    if (Object.keys(links).length) {
      await this.loadFieldList()
      await this.loadFields()
    }
    for (const { name, type, url: oldUrl } of this.fields) {
      const url = links[name]
      if (url && type === 'cascader' && url !== oldUrl) this.change(name, () => ({ url, options: [] }))
    }
    await this.loadChosen()
  }

  private async loadFieldList() {
    this.fields = (await this.listOptions.filters(this.siteId)).fields
  }

  /** The current state of a field, with all options that were loaded since the page received it. */
  private fieldNow = (field: SearchFilterField) => this.fields.find(({ name }) => name === field.name) ?? field

  private change(name: string, changes: (field: SearchFilterField) => Partial<SearchFilterField>) {
    this.fields = this.fields.map((field) => (field.name === name ? { ...field, ...changes(field) } : field))
  }

  /** The tags need the names of the chosen options. */
  private async loadChosen() {
    const chosen = this.fields.filter(({ name }) => this.values[name])
    await Promise.all(chosen.map((field) => this.loadOptions(field).catch((error) => writeUserLog('[Filter] options', error))))
  }

  private async loadQuickFilters() {
    this.quickFilters = await this.listOptions.quickFilters(this.siteId)
  }
}

const withChildren = (options: FilterOption[], parentValue: string, children: FilterOption[]): FilterOption[] =>
  options.map((option) =>
    option.value === parentValue
      ? { ...option, children }
      : option.children.length
        ? { ...option, children: withChildren(option.children, parentValue, children) }
        : option,
  )

/** If an option has no link, it is derived from the link of the option above. */
function linkTo(field: SearchFilterField, option?: FilterOption): string {
  if (!option) return field.url
  if (option.url || option.has_child !== 1) return option.url
  const parent = pathTo(field.options, option.value)?.at(-2)
  const [path, query] = linkTo(field, parent).split('?')
  const parameters = new URLSearchParams(query)
  parameters.set('parent_id', option.value)
  return path ? `${path}?${parameters}` : ''
}
