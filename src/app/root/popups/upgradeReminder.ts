import type { AppUpgradeConfig } from '~/api/config'
import { now } from '~/device/clock'
import { PlainPreferenceKey, preferences } from '~/device/preferences'
import { popup } from '~/navigation/opener'
import { remoteConfig } from '~/stores/remoteConfig'
import { appUpgrade } from '~/stores/upgrade'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { inTurn } from '~/ui/feedback/queue'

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

const openUpgradeDialog = inTurn(popup<{ isForced: boolean }, boolean>(() => import('./UpgradeDialog')))

/** Offers the new version with what is new in it. A forced one can only be taken. */
export async function showUpgradeDialog(options: { isForced: boolean }) {
  if (await openUpgradeDialog(options)) appUpgrade.openUpgradeDownload()
}

/** For what only a newer version can do. */
export async function showUpgradeAdvice() {
  const content = '当前不是最新版本，不支持该功能，建议升级到最新版本'
  if (await showConfirmDialog({ content, confirmText: '升级' })) appUpgrade.openUpgradeDownload()
}
