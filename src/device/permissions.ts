import { isPhoneApp } from './phone'

const constraints = { camera: { video: true }, microphone: { audio: true } }
export type Permission = keyof typeof constraints

export async function openPhoneSettings() {
  const { AndroidSettings, IOSSettings, NativeSettings } = await import('./plugins')
  await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App })
}

/** Undefined if that can't be known. */
export async function permissionState(permission: Permission): Promise<PermissionState | undefined> {
  try {
    const { state } = await navigator.permissions.query({ name: permission as PermissionName })
    // A phone's web view says that it would have to ask, even after the user has decided.
    return isPhoneApp && state === 'prompt' ? undefined : state
  } catch {
    return undefined
  }
}

/** Has the browser ask the user for a permission, unless they have refused it for good. Returns whether the app has it. */
export async function askPermission(permission: Permission): Promise<boolean> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia(constraints[permission])
    for (const track of stream.getTracks()) track.stop()
    return true
  } catch {
    return false
  }
}
