import { createHash } from 'node:crypto'
import type { Plugin } from 'vite'
import { mockSettings } from '../backend/settings.ts'

/** Settings that a build for browsers doesn't need. */
const optional = [
  'VITE_GATEWAY',
  'VITE_PICTURE_GATEWAY',
  'VITE_PICTURE_HOST',
  'VITE_AI_TEST_HOST',
  'VITE_DEBUG_BUILD',
  'VITE_WECHAT_APP',
  'VITE_WECHAT_LINK',
  'VITE_MINI_PROGRAM',
  'VITE_CUSTOMS_PROGRAM',
  'VITE_CUSTOMS_PROGRAM_PATH',
  'VITE_POST_PROGRAM',
  'VITE_QQ_APP',
  'VITE_QQ_LINK',
  'VITE_SERVICE_KEY',
]

/** The required form of settings, by the ends of their names. Otherwise the app would request URLs that don't exist. */
const forms: [names: RegExp, form: RegExp, words: string][] = [
  [/_(HOST|DOMAIN)$/, /^(?!www\.)[\w.-]+(:\d+)?$/, 'has to be a name alone, such as example.com, without "www.".'],
  [/_GATEWAY$/, /^(https:\/)?\/.+\/$/, 'has to begin with "/" or "https://", and to end with "/".'],
  // With a key of another length, all requests would silently lack their device id.
  [/_DEVICE_ID_KEY$/, /^[ -~]{32}$/, 'has to be 32 characters long.'],
]

/** Requires all settings that the mock back end has, so that none of its values replaces a forgotten one. */
const checkSettings: Plugin = {
  name: 'check-settings',
  configResolved({ env, logger }) {
    const refuse = (reason: string) => {
      logger.error(reason)
      process.exit(1)
    }
    const missing = Object.keys(mockSettings).filter((name) => !env[name] && !optional.includes(name))
    if (missing.length)
      refuse(`Set these for the real hosts (backend/.env says what they are):
  ${missing.join('\n  ')}
To try the built app on this computer, run "npm run preview" instead.`)
    for (const [name, value] of Object.entries(env))
      for (const [names, form, words] of forms) if (value && names.test(name) && !form.test(value)) refuse(`${name} ${words}`)
  },
}

const digestOf = (script: string) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`

/** Allows code from the app's own host alone. Pictures, web pages and the back end may be on any host. */
const policyFor = (inlineScripts: string[]) =>
  [
    "default-src 'self'",
    `script-src 'self' 'wasm-unsafe-eval' ${inlineScripts.map(digestOf).join(' ')}`,
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' https: data: blob:",
    "media-src 'self' https: blob:",
    "connect-src 'self' https: wss: data: blob:",
    'frame-src https:',
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'self'",
  ].join('; ')

/** Lists the page's own scripts in the page itself, since a host would need a new list for each version. */
const contentSecurityPolicy: Plugin = {
  name: 'content-security-policy',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler: (html) => {
      const inlineScripts = [...html.matchAll(/<script>(.*?)<\/script>/gs)].map(([, script = '']) => script)
      const attrs = { 'http-equiv': 'content-security-policy', content: policyFor(inlineScripts) }
      return [{ tag: 'meta', attrs, injectTo: 'head-prepend' }]
    },
  },
}

/**
 * Connects to the back end and to the pictures' host while the app's code is loading. The links have no `crossorigin`, since the
 * requests send cookies.
 */
function connectEarly(): Plugin {
  let hosts: string[] = []
  return {
    name: 'connect-early',
    apply: 'build',
    configResolved({ env }) {
      hosts = [env.VITE_GATEWAY ? '' : `mapi.${env.VITE_MAIN_DOMAIN}`, env.VITE_PICTURE_HOST ?? ''].filter(Boolean)
    },
    transformIndexHtml: () =>
      hosts.map((host) => ({ tag: 'link', attrs: { rel: 'preconnect', href: `https://${host}` }, injectTo: 'head-prepend' })),
  }
}

export const forRealHosts = [checkSettings, connectEarly(), contentSecurityPolicy]
