import { readFileSync } from 'node:fs'
import type { Page } from './fixture.ts'

/** The plugins of a phone, with the methods that the app calls. */
const plugins = {
  App: ['addListener', 'getLaunchUrl', 'exitApp'],
  AppLauncher: ['openUrl'],
  CapacitorWechat: ['initialize', 'isInstalled', 'openMiniProgram', 'share', 'sendPaymentRequest'],
  QQ: ['addListener', 'setIsPermissionGranted', 'registerApp', 'shareWebpage'],
  Service: ['registerApp', 'setUserInfo', 'openServiceWindow'],
  Album: ['save'],
  Clipboard: ['read'],
  Filesystem: ['writeFile'],
  NativeSettings: ['open'],
  Share: ['share'],
}
type Plugin = keyof typeof plugins

const headerOf = ([name, methods]: [string, string[]]) => ({
  name,
  methods: methods.map((method) => (method === 'addListener' ? { name: method } : { name: method, rtype: 'promise' })),
})

const bridge = 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js'

interface Note {
  pluginId: string
  methodName: string
  options: Record<string, unknown>
  callbackId: string
}

interface Phone {
  /** A plugin that nobody has written yet. */
  lacks?: Plugin
  /** The text on the phone's clipboard. */
  copied?: string
}

/** Puts the page on a phone that agrees to whatever its plugins are asked, and only takes notes of it. */
export async function onPhone(page: Page, { lacks, copied }: Phone = {}) {
  const answer = { installed: true, completed: true, uri: 'file:///cache/log.txt', type: 'text/plain', value: copied }
  const headers = Object.entries(plugins)
    .filter(([name]) => name !== lacks)
    .map(headerOf)
  await page.addInitScript(`
    window.notes = []
    window.androidBridge = {
      postMessage(json) {
        const call = JSON.parse(json)
        notes.push(call)
        const data = ${JSON.stringify(answer)}
        if (call.methodName !== 'addListener') this.onmessage({ data: JSON.stringify({ ...call, success: true, data }) })
      },
    }
    ${readFileSync(bridge)}
    Capacitor.PluginHeaders = ${JSON.stringify(headers)}`)
  const notes = (plugin: Plugin) =>
    page.evaluate((id) => (globalThis as unknown as { notes: Note[] }).notes.filter(({ pluginId }) => pluginId === id), plugin)
  return {
    /** What a plugin was asked, in its order. */
    asked: async (plugin: Plugin) => (await notes(plugin)).map(({ methodName, options }) => [methodName, options] as const),
    /** Something happens to the app on the phone, such as `pause`. */
    tell: async (eventName: string, data: object = {}) => {
      const listener = (await notes('App')).find(({ options }) => options.eventName === eventName)
      const message = { data: JSON.stringify({ ...listener, success: true, data }) }
      await page.evaluate(`androidBridge.onmessage(${JSON.stringify(message)})`)
    },
  }
}
