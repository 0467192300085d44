/**
 * Panels that stand for the phone's other apps in a demonstration, each by the name of its plugin. The page runs this before the
 * app's own code, and loads a panel once it is needed.
 */
globalThis.simulatedApps = {
  CapacitorWechat: { web: async () => (await import('./weChat')).weChat },
  Upgrade: { web: async () => (await import('./upgrade')).upgrade },
  AppLauncher: { web: async () => (await import('./appLauncher')).appLauncher },
  QQ: { web: async () => (await import('./qq')).qq },
  Service: { web: async () => (await import('./service')).service },
}
