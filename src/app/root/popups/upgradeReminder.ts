import type { AppUpgradeConfig } from '~/api/content/config'
import { now } from '~/device/clock'
import { PlainPreferenceKey, preferences } from '~/device/preferences'
import { showUpgradeDialog } from '~/features/upgrade/openers'
import { remoteConfig } from '~/stores/config/remoteConfig'

/** How much the service wants the new version: 0 never reminds, 2 each time, without a way around. */
const isForced = ({ pop_level }: AppUpgradeConfig) => pop_level === 2

/** Whether it is time to remind of a new version. Days are counted from 1970. */
export const isReminderDue = (upgrade: AppUpgradeConfig, today: number, lastDay = 0) =>
  upgrade.upgrade >= 1 && upgrade.pop_level !== 0 && (isForced(upgrade) || today - lastDay >= upgrade.expire_days)

export async function remindOfUpgrade() {
  const upgrade = remoteConfig.config?.app_upgrade
  const today = Math.floor(now() / 86_400_000)
  if (!upgrade || !isReminderDue(upgrade, today, preferences.readInt(PlainPreferenceKey.appUpgradeTime))) return
  await showUpgradeDialog({ isForced: isForced(upgrade) })
  preferences.write(PlainPreferenceKey.appUpgradeTime, today)
}
