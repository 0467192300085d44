import { oneAtATime } from '~/navigation/oneAtATime'
import { popup } from '~/navigation/opener'
import { appUpgrade } from '~/stores/config/upgrade'
import { showConfirmDialog } from '~/ui/feedback/confirm'

const showDialog = popup<{ isForced: boolean }, boolean>(() => import('./UpgradeDialog'))

export const showUpgradeDialog = oneAtATime(async (options: { isForced: boolean }) => {
  if (await showDialog(options)) appUpgrade.openUpgradeDownload()
})

export const showUpgradeAdvice = oneAtATime(async () => {
  const content = '当前不是最新版本，不支持该功能，建议升级到最新版本'
  if (await showConfirmDialog({ content, confirmText: '升级' })) appUpgrade.openUpgradeDownload()
})
