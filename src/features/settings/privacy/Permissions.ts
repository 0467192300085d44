import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { askPermission, openPhoneSettings, type Permission, permissionState } from '~/device/permissions'
import { isPhoneApp } from '~/device/phone'
import { showToastMessage } from '~/ui/feedback/feedback'

/** What the phone lets the app use. */
export class Permissions {
  camera?: boolean
  microphone?: boolean

  constructor() {
    makeState(this)
  }

  /** For as long as the page shows: the user may change them elsewhere and come back. */
  follow() {
    this.refresh()
    return foreground.onReturn(this.refresh)
  }

  private refresh() {
    for (const permission of ['camera', 'microphone'] as const)
      permissionState(permission).then((state) => this.settle(permission, state === 'granted'))
  }

  /** Leads to the phone's settings. A browser has none, and asks the user who has yet to decide. */
  async change(permission: Permission) {
    if (isPhoneApp) return openPhoneSettings()
    if ((await permissionState(permission)) === 'prompt') this.settle(permission, await askPermission(permission))
    else showToastMessage('请在浏览器的网站设置中更改')
  }

  private settle(permission: Permission, isGranted: boolean) {
    this[permission] = isGranted
  }
}
