import type { AppUpgradeConfig } from '~/api/content/config'
import { jsonToInt } from '~/api/road/read'
import { timeSince, today } from '~/device/clock'
import { PlainPreferenceKey } from '~/device/preferences'
import { showUpgradeDialog } from '~/features/upgrade/openers'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { PhoneValue } from '~/stores/kept/PhoneValue'
import type { OverTabs } from './startupPopups'

/** How much the service wants the new version: 0 never reminds, 2 each time, without a way around. */
const isForced = ({ pop_level }: AppUpgradeConfig) => pop_level === 2

/** Whether it is time to remind of a new version. Days are counted from 1970. */
export const isReminderDue = (upgrade: AppUpgradeConfig, day: number, lastDay = 0) =>
  upgrade.upgrade >= 1 && upgrade.pop_level !== 0 && (isForced(upgrade) || timeSince(lastDay, day) >= upgrade.expire_days)

/** The day of the last reminder. */
const lastDay = new PhoneValue(PlainPreferenceKey.appUpgradeTime, jsonToInt)

export async function remindOfUpgrade(overTabs: OverTabs) {
  const upgrade = remoteConfig.config?.app_upgrade
  const day = today()
  if (!upgrade || !isReminderDue(upgrade, day, lastDay.value)) return
  await overTabs(async () => {
    await showUpgradeDialog({ isForced: isForced(upgrade) })
    lastDay.keep(day)
  })
}
