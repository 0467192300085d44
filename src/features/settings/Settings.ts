import { userGetBaseInfo } from '~/api/account/account'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { type BalanceUsePolicy, balanceUse } from '~/stores/user/balanceUse'
import { personalCenter } from '~/stores/user/personalCenter'
import { UserQuery } from '~/stores/user/UserQuery'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { showChoiceSheet } from '~/ui/input/pickers/openers'
import { clearLocalCaches, measureLocalCaches } from './localCaches'

/** The phone stores the index, so the order must stay. */
export const balancePolicies = ['按照上一次选择', '保持自动使用余额', '不自动使用余额']

export class Settings {
  readonly inviteCode = new UserQuery(async () => (await userGetBaseInfo({})).user.invite_code)
  cacheSize = 0

  constructor() {
    makeState(this)
  }

  /** Called whenever the page shows, since other pages may have changed the user's data and the size of the caches. */
  refresh() {
    for (const query of [personalCenter, this.inviteCode]) query.refresh().catch(report)
    void this.measure()
  }

  async copyInviteCode() {
    if (!this.inviteCode.value) await withLoading(this.inviteCode.refresh)
    if (this.inviteCode.value) await copyTextToClipboard(this.inviteCode.value, '邀请码复制成功')
  }

  async chooseBalancePolicy() {
    const index = await showChoiceSheet({
      title: '余额自动使用设置',
      labels: balancePolicies,
      index: balanceUse.policy,
    })
    if (index !== undefined) balanceUse.choosePolicy(index as BalanceUsePolicy)
  }

  async clearCaches() {
    await withLoading(async () => {
      await clearLocalCaches()
      showToastMessage('清理完成')
    })
    await this.measure()
  }

  private async measure() {
    this.cacheSize = await measureLocalCaches().catch((error) => {
      writeUserLog('获取缓存大小失败', error)
      return 0
    })
  }
}

const report = (error: unknown) => writeUserLog('the settings lack something', error)
