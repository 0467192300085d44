const wanted = { camera: { video: true }, microphone: { audio: true } }
export type Permission = keyof typeof wanted

/** Opens the app's page of the phone's settings. */
export async function openPhoneSettings() {
  const { AndroidSettings, IOSSettings, NativeSettings } = await import('./plugins')
  await NativeSettings.open({ optionAndroid: AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App })
}

/** Whether the user allows the app to use the camera or the microphone, or has yet to be asked. */
export async function permissionState(permission: Permission): Promise<PermissionState> {
  try {
    return (await navigator.permissions.query({ name: permission as PermissionName })).state
  } catch {
    return 'prompt'
  }
}

/** Has the browser ask the user for a permission. He may have refused it for good. */
export async function askPermission(permission: Permission): Promise<boolean> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia(wanted[permission])
    for (const track of stream.getTracks()) track.stop()
    return true
  } catch {
    return false
  }
}
