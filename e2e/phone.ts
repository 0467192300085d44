import { readFileSync } from 'node:fs'
import type { Page } from './fixture.ts'

interface PluginResponse {
  data?: object
  error?: { message: string }
  /** Set if the call opens another app. `answered`: the response comes at once. `unanswered`: it comes when the user returns. */
  leaves?: 'answered' | 'unanswered'
}
const done: PluginResponse = {}

/** The plugins that the app calls on a phone, with Android's responses. */
const plugins = {
  App: { addListener: done, getLaunchUrl: done, exitApp: done },
  AppLauncher: { openUrl: { data: { completed: true }, leaves: 'answered' } },
  CapacitorWechat: {
    initialize: done,
    isInstalled: { data: { installed: true } },
    openMiniProgram: { leaves: 'unanswered' },
    share: { leaves: 'unanswered' },
    sendPaymentRequest: { leaves: 'unanswered' },
  },
  QQ: { addListener: done, setIsPermissionGranted: done, registerApp: done, shareWebpage: { leaves: 'answered' } },
  Service: { registerApp: done, setUserInfo: done, openServiceWindow: { leaves: 'answered' } },
  Album: { save: done },
  Push: { addListener: done },
  Clipboard: { read: { error: { message: 'There is no data on the clipboard' } } },
  Filesystem: { writeFile: { data: { uri: 'file:///cache/log.txt' } } },
  NativeSettings: { open: { data: { status: true }, leaves: 'unanswered' } },
  Share: { share: { data: { activityType: '' }, leaves: 'unanswered' } },
} satisfies Record<string, Record<string, PluginResponse>>
type Plugin = keyof typeof plugins

const bridge = 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js'

interface Note {
  pluginId: string
  methodName: string
  options: Record<string, unknown>
}

interface PhoneOptions {
  /** A plugin that doesn't exist yet. */
  without?: Plugin
  /** The text on the phone's clipboard. */
  copied?: string
}

/** Runs in the page, before the app. */
function beAndroid(responses: Record<string, Record<string, PluginResponse>>) {
  const notes: (Note & { callbackId: string })[] = []
  let waiting: (() => void)[] = []
  const bridge = {
    onmessage: (_: { data: string }) => {},
    postMessage(json: string) {
      const call = JSON.parse(json)
      notes.push(call)
      if (call.methodName === 'addListener') return
      const { leaves, ...response } = responses[call.pluginId]?.[call.methodName] ?? {}
      const respond = () => send(call, response)
      if (leaves === 'unanswered') waiting.push(respond)
      else setTimeout(respond)
      if (leaves) setTimeout(phone.leave)
    },
  }
  const send = (call: object | undefined, response: PluginResponse) =>
    bridge.onmessage({ data: JSON.stringify({ ...call, ...response, success: !response.error }) })
  const show = (isShown: boolean) => {
    Object.defineProperty(document, 'hidden', { configurable: true, value: !isShown })
    document.dispatchEvent(new Event('visibilitychange'))
  }
  const phone = {
    notes,
    notify: (eventName: string, data?: object) =>
      send(
        notes.find(({ options }) => options.eventName === eventName),
        { data },
      ),
    leave() {
      phone.notify('pause')
      show(false)
    },
    comeBack(link?: string) {
      if (link) phone.notify('appUrlOpen', { url: link })
      show(true)
      phone.notify('resume')
      for (const respond of waiting) respond()
      waiting = []
    },
  }
  // A web view doesn't know the app's permissions, and always reports `prompt`.
  Permissions.prototype.query = async () => ({ state: 'prompt' }) as PermissionStatus
  Object.assign(globalThis, { androidBridge: bridge, phone })
}

/** Runs the page on a simulated Android phone, whose other apps always succeed. */
export async function onPhone(page: Page, { without, copied }: PhoneOptions = {}) {
  const responses: Record<string, Record<string, PluginResponse>> = { ...plugins }
  if (without) delete responses[without]
  if (copied) responses.Clipboard = { read: { data: { type: 'text/plain', value: copied } } }
  const headerOf = ([name, methods]: [string, object]) => ({
    name,
    methods: Object.keys(methods).map((method) => ({ name: method, ...(method !== 'addListener' && { rtype: 'promise' }) })),
  })
  await page.addInitScript(`
    (${beAndroid})(${JSON.stringify(responses)})
    ${readFileSync(bridge)}
    Capacitor.PluginHeaders = ${JSON.stringify(Object.entries(responses).map(headerOf))}`)
  return {
    asked: async (plugin: Plugin) => {
      const notes = await page.evaluate<Note[]>('phone.notes')
      return notes.filter(({ pluginId }) => pluginId === plugin).map(({ methodName, options }) => [methodName, options] as const)
    },
    push: async (event: 'token' | 'received' | 'opened', data: object) => {
      await page.waitForFunction(`phone.notes.some(({ options }) => options.eventName === '${event}')`)
      await page.evaluate(`phone.notify('${event}', ${JSON.stringify(data)})`)
    },
    pressBack: () => page.evaluate("phone.notify('backButton', { canGoBack: false })"),
    comeBack: (link?: string) => page.evaluate(`phone.comeBack(${JSON.stringify(link)})`),
  }
}
