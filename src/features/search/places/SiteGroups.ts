import type { SearchSiteGroup } from '~/api/search/places'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { siteOptions } from '~/stores/search/siteOptions'
import { Query } from '~/ui/state/Query'
import { checkSiteSelection } from '../searchedTogether'

const idsOf = ({ sites }: SearchSiteGroup) => sites.map(({ site_id }) => site_id)

export class SiteGroups {
  readonly groups = new Query(() =>
    siteOptions.siteGroups().catch((error) => {
      writeUserLog('[Search][v2] load site groups error=', error)
      throw error
    }),
  )

  constructor(public chosen: string[]) {
    makeState(this)
  }

  get sites() {
    return [...new Set(this.groups.value?.flatMap(idsOf))].filter((id) => this.chosen.includes(id))
  }

  countIn(group: SearchSiteGroup) {
    return idsOf(group).filter((id) => this.chosen.includes(id)).length
  }

  /** At least one site always stays ticked. */
  toggle(sites: string[]) {
    const others = this.chosen.filter((id) => !sites.includes(id))
    const hasAll = sites.length > 0 && sites.every((id) => this.chosen.includes(id))
    if (!hasAll) this.chosen = [...others, ...sites]
    else if (checkSiteSelection(this.chosen, sites)) this.chosen = others
  }

  toggleGroup(group: SearchSiteGroup) {
    this.toggle(idsOf(group))
  }

  clear() {
    this.chosen = []
  }
}
