import { jsonToInt } from '~/api/client/read'
import { type AppUpgradeConfig, reminderLevels } from '~/api/content/config'
import { timeSince, utcToday } from '~/device/clock'
import { PlainPreferenceKey } from '~/device/preferences'
import { showUpgradeDialog } from '~/features/upgrade/openers'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { StoredValue } from '~/stores/storage/StoredValue'
import type { ShowOverTabs } from './ShowOverTabs'

const isForced = ({ pop_level }: AppUpgradeConfig) => pop_level === reminderLevels.forced

/** Days are counted from 1970. */
export const isReminderDue = (upgrade: AppUpgradeConfig, day: number, lastDay = 0) =>
  upgrade.upgrade &&
  upgrade.pop_level !== reminderLevels.none &&
  (isForced(upgrade) || timeSince(lastDay, day) >= upgrade.expire_days)

const lastDay = new StoredValue(PlainPreferenceKey.appUpgradeTime, jsonToInt)

export async function remindOfUpgrade(showOverTabs: ShowOverTabs) {
  const upgrade = remoteConfig.config?.app_upgrade
  const day = utcToday()
  console.debug(`[Upgrade] save last days = ${lastDay.value}, distance = ${day - lastDay.value}`)
  if (!upgrade || !isReminderDue(upgrade, day, lastDay.value)) return
  await showOverTabs(async () => {
    await showUpgradeDialog({ isForced: isForced(upgrade) })
    lastDay.set(day)
  })
}
