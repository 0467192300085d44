import { jsonToInt } from '~/api/client/read'
import { userVipGetValueList, userVipIndex, type VipActiveValueRecord } from '~/api/rewards/membership'
import { makeState } from '~/device/makeState'
import { reportFailedReload } from '~/stores/reloads'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { personalCenter } from '~/stores/user/personalCenter'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { Query } from '~/ui/state/Query'
import { MonthlyCoupons } from './coupons/MonthlyCoupons'
import { sampleMembership } from './sample'

/** The membership page opens in the colours of this level. */
const lastLevel = new StoredUserValue('vip_level', jsonToInt)

async function fetchProgress() {
  await personalCenter.refresh().catch((error) => {
    if (!personalCenter.value) throw error
  })
  lastLevel.set(personalCenter.value?.user_vip_info.level ?? 0)
}

async function fetchConfig() {
  const [config] = await Promise.all([userVipIndex({}), fetchProgress()])
  return { ...config, coupons: new MonthlyCoupons(config.coupon_detail) }
}

async function fetchRecords(max_id = 0) {
  const { list, max_id: next } = await userVipGetValueList({ max_id: String(max_id) })
  return { items: list, next: Math.max(0, next) }
}

export class Membership {
  readonly config = new Query(fetchConfig)
  readonly sample = sampleMembership()
  readonly records = new PagedQuery<VipActiveValueRecord>(fetchRecords, undefined, 'purchases')
  private chosen?: number

  constructor() {
    makeState(this)
  }

  get progress() {
    return personalCenter.value?.user_vip_info
  }

  /**
   * Reloads the user's level, since a delivered order can raise it. A new level has other coupons, so the rest then reloads, too.
   */
  async catchUp() {
    const oldLevel = this.progress?.level
    void this.records.catchUp()
    await personalCenter.refresh().catch(reportFailedReload)
    if (this.progress?.level !== oldLevel) await this.config.refresh()
  }

  /** A user who hasn't ordered yet counts as level 1. */
  get ownLevel() {
    return Math.max(1, this.progress?.level ?? lastLevel.value)
  }

  get isLevelKnown() {
    return Boolean(this.progress || lastLevel.value)
  }

  get levels() {
    return (this.config.value ?? this.sample).level.filter(({ level }) => level >= 1)
  }

  get selected() {
    const chosenLevel = this.chosen ?? this.ownLevel
    return this.levels.find(({ level }) => level === chosenLevel) ?? this.levels[0]
  }

  select(level: number) {
    console.debug(`[Circle] handle change level from ${this.selected?.level} to ${level}`)
    this.chosen = level
  }
}
