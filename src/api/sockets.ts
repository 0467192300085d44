import { buildSettings } from '~/device/settings'
import { buildAiSearchHostUrl } from './hosts'

export type AiNamespace = '/search' | '/censor' | '/ai'

/** Opens a connection of its own to the AI host. Who opens it closes it. */
export async function openAiSocket(namespace: AiNamespace) {
  const { io } = await import('socket.io-client')
  const host = buildSettings.gateway ? '' : buildAiSearchHostUrl()
  return io(host + namespace, { transports: ['websocket'], timeout: 10_000, forceNew: true })
}
