import { readFileSync } from 'node:fs'
import type { Page } from '@playwright/test'

/** The bridge that the app finds on Android between itself and the phone's plugins. */
const bridge = 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js'

/**
 * Has the page run as on an Android phone with these plugins, each with its methods and what they answer; an error's text is a refusal.
 * Answers what the app has asked them so far, as in `Album.save`.
 */
export async function onPhone(page: Page, plugins: Record<string, Record<string, object | string>>) {
  const all = { App: { getLaunchUrl: {}, exitApp: {} }, ...plugins }
  const headers = Object.entries(all).map(([name, answers]) => ({
    name,
    methods: [
      { name: 'addListener', rtype: 'callback' },
      ...Object.keys(answers).map((method) => ({ name: method, rtype: 'promise' })),
    ],
  }))
  await page.addInitScript(`
    window.notes = []
    window.androidBridge = {
      postMessage(json) {
        const { pluginId, methodName, options, callbackId } = JSON.parse(json)
        if (!pluginId || methodName === 'addListener') return
        notes.push([pluginId + '.' + methodName, options])
        const answer = ${JSON.stringify(all)}[pluginId][methodName]
        const isDone = typeof answer !== 'string'
        const data = { callbackId, pluginId, methodName, success: isDone, data: isDone ? answer : undefined, error: { message: answer } }
        setTimeout(() => this.onmessage({ data: JSON.stringify(data) }))
      },
    }
    ${readFileSync(bridge)}
    Capacitor.PluginHeaders = ${JSON.stringify(headers)}`)
  return () => page.evaluate<[call: string, options: Record<string, unknown>][]>('notes')
}
