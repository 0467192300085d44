import { compareStructural } from 'mobx'
import { newGoodsSubscribeSubscribeSearch, type Subscription } from '~/api/lists/subscriptions'
import { allSortChoices } from '~/api/search/sortOptions'
import { filterParams } from '~/api/search/transport'
import { makeState } from '~/device/makeState'
import { Refinement } from '~/features/refinement/Refinement'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { showChoiceSheet } from '~/ui/input/pickers/openers'
import { Query } from '~/ui/state/Query'
import type { SearchToSubscribe } from './openers'
import { subscribe } from './subscribe'

export const sortLabelOf = ({ currentSort, sortOptions }: Refinement) =>
  allSortChoices(sortOptions).find(({ value }) => value === currentSort)?.label

export class SearchSubscription {
  keyword: string
  /** `original`: the user has searched for this keyword without a translation. */
  private translation: 'on' | 'off' | 'original'
  readonly siteId: string
  readonly refinement: Refinement
  readonly fields: Query<unknown>
  readonly validation = new FormValidation(() => this.issue)

  constructor({ siteId, keyword, filters, sort, translate, original = false }: SearchToSubscribe) {
    this.siteId = siteId
    this.keyword = keyword
    this.translation = translate ? 'on' : 'off'
    if (original) this.translation = 'original'
    this.refinement = new Refinement(siteId, () => {}, { sort, filters, inRow: false })
    this.fields = new Query(this.refinement.filters.loadFields)
    makeState(this)
  }

  /**
   * The filters that only the bar above the search results has. They show here, too, so that the user sees all that narrows the
   * search.
   */
  get otherFilters() {
    const { fields, quickFilters } = this.refinement.filters
    const fieldNames = new Set(fields.map(({ name }) => name))
    return quickFilters.filter(({ filters }) => !Object.keys(filters).every((name) => fieldNames.has(name)))
  }

  setKeyword(keyword: string) {
    this.keyword = keyword
  }

  get isTranslated() {
    return this.translation === 'on'
  }

  setTranslated(isOn: boolean) {
    this.translation = isOn ? 'on' : 'off'
  }

  async chooseSort() {
    const { sortOptions, currentSort, sortBy } = this.refinement
    const choices = allSortChoices(sortOptions)
    // If the site has no name for its own order, the user can choose it with this button.
    if (currentSort && choices.every(({ value }) => value)) choices.push({ label: '清除', value: '' })
    const index = choices.findIndex(({ value }) => value === currentSort)
    const chosen = await showChoiceSheet({ title: '排序', labels: choices.map(({ label }) => label), index })
    if (chosen !== undefined) sortBy(choices[chosen]?.value ?? '')
  }

  private get issue(): FormIssue<'keyword'> | undefined {
    return this.keyword.trim() ? undefined : ['keyword', '请填写搜索关键词']
  }

  async save(leave: () => void) {
    if (!this.validation.check()) return
    const query = this.keyword.trim()
    const { siteId, isTranslated: translate } = this
    const original = this.translation === 'original'
    const { filters, currentSort: sort } = this.refinement
    filters.tidy()
    const filter = filterParams(filters.inJson)
    const send = () => newGoodsSubscribeSubscribeSearch({ siteId, query, sort, filter, original, translate })
    const isIt = ({ site_id, params }: Subscription) =>
      site_id === siteId && params?.post?.query === query && compareStructural(params.post.filter, filter)
    await subscribe({ siteId, send, isIt, leave })
  }
}
