import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { askPermission, openPhoneSettings, type Permission, permissionState } from '~/device/permissions'
import { isPhoneApp } from '~/device/phone'
import { showToastMessage } from '~/ui/feedback/feedback'

/** `undefined` if the phone doesn't say. */
export class Permissions {
  camera?: boolean
  microphone?: boolean

  constructor() {
    makeState(this)
  }

  /** The user may change the permissions in the phone's settings and come back. */
  watch() {
    this.refresh()
    return foreground.onReturn(this.refresh)
  }

  private refresh() {
    for (const permission of ['camera', 'microphone'] as const)
      permissionState(permission).then((state) => this.setPermission(permission, state && state === 'granted'))
  }

  /** A browser has no settings to open, but asks a user who hasn't decided yet. */
  async change(permission: Permission) {
    if (isPhoneApp) return openPhoneSettings()
    const state = await permissionState(permission)
    if (state === 'granted' || state === 'denied') showToastMessage('请在浏览器的网站设置中更改')
    else this.setPermission(permission, await askPermission(permission))
  }

  private setPermission(permission: Permission, isGranted?: boolean) {
    this[permission] = isGranted
  }
}
