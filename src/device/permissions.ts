import { isPhoneApp } from './phone'

const wanted = { camera: { video: true }, microphone: { audio: true } }
export type Permission = keyof typeof wanted

/** Opens the app's page of the phone's settings. */
export async function openPhoneSettings() {
  const { AndroidSettings, IOSSettings, NativeSettings } = await import('./plugins')
  await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App })
}

/** Whether the user allows the app to use the camera or the microphone, or has yet to be asked. Nothing where that can't be known. */
export async function permissionState(permission: Permission): Promise<PermissionState | undefined> {
  try {
    const { state } = await navigator.permissions.query({ name: permission as PermissionName })
    // A phone's web view says that it would have to ask, whatever the user has chosen.
    return isPhoneApp && state === 'prompt' ? undefined : state
  } catch {
    return undefined
  }
}

/** Has the browser ask the user for a permission. They may have refused it for good. */
export async function askPermission(permission: Permission): Promise<boolean> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia(wanted[permission])
    for (const track of stream.getTracks()) track.stop()
    return true
  } catch {
    return false
  }
}
