import { jsonToString, record } from '~/api/client/read'
import { openActionLink } from '~/navigation/links'

export const readPushMessage = record({
  notification: record({ title: jsonToString, body: jsonToString }),
  data: record({ action: jsonToString, icon: jsonToString }),
})

export function openPushMessage(message: object) {
  const { action } = readPushMessage(message).data
  const pushId = URL.canParse(action) ? new URL(action).searchParams.get('push_id') : undefined
  return openActionLink(action, { scene: { kind: 'push', value: pushId ?? undefined } })
}
