import { observable } from 'mobx'
import { type RegionItem, regionGetCity, regionGetDistrict, regionGetProvince } from '~/api/account/region'
import { makeState } from '~/device/makeState'
import { LatestRequest } from '~/stores/LatestRequest'
import { messageOf } from '~/ui/feedback/feedback'

/** A level without a choice has the id 0 and an empty name. */
export interface RegionSelection {
  province: RegionItem
  city: RegionItem
  district: RegionItem
}

/** The last level that the user has to choose. */
export type RegionLevel = 'city' | 'district'

interface Column {
  items: RegionItem[]
  chosen?: RegionItem
}

const nowhere: RegionItem = { id: 0, name: '' }

export class RegionChoice {
  columns: Column[]
  /** The first column that isn't loaded yet. Undefined if all are. */
  waitingFrom?: number = 0
  failure?: string
  private readonly request = new LatestRequest()

  constructor(level: RegionLevel = 'district', initial: Partial<RegionSelection> = {}) {
    const chosen = [initial.province, initial.city, initial.district].slice(0, level === 'city' ? 2 : 3)
    this.columns = observable(chosen.map((item) => ({ items: [], chosen: item?.id ? item : undefined })))
    makeState(this)
    this.load(0)
  }

  get isComplete() {
    return this.waitingFrom === undefined
  }

  get selection(): RegionSelection {
    const [province = nowhere, city = nowhere, district = nowhere] = this.columns.map((column) => column.chosen)
    return { province, city, district }
  }

  choose(index: number, id: number) {
    const column = this.columns[index]
    const item = column?.items.find((candidate) => candidate.id === id)
    if (!column || !item || item.id === column.chosen?.id || index >= (this.waitingFrom ?? 3)) return
    column.chosen = item
    for (const lower of this.columns.slice(index + 1)) lower.chosen = undefined
    if (index + 1 < this.columns.length) this.load(index + 1)
  }

  retry() {
    this.load(this.waitingFrom ?? 0)
  }

  private async load(index: number): Promise<void> {
    const column = this.columns[index]
    this.waitingFrom = column && index
    this.failure = undefined
    if (!column) return
    await this.request.send(
      () => regionsOf(index, this.columns[index - 1]?.chosen?.id),
      (items) => {
        column.items = items
        column.chosen = items.find((item) => item.id === column.chosen?.id) ?? items[0]
        return this.load(index + 1)
      },
      (error) => {
        this.failure = messageOf(error)
      },
    )
  }
}

async function regionsOf(index: number, parent?: number) {
  if (index === 0) return regionGetProvince({})
  if (!parent) return []
  return index === 1 ? regionGetCity({ province_id: parent }) : regionGetDistrict({ city_id: parent })
}
