import { when } from 'mobx'
import { jsonToString, record } from '~/api/client/read'
import { makeState } from '~/device/makeState'
import type { PushMessage } from '~/device/plugins'
import { layers } from '~/navigation/layers'
import { openActionLink, readAppLink } from '~/navigation/links'

const readMessage = record({
  notification: record({ title: jsonToString, body: jsonToString }),
  data: record({ action: jsonToString, icon: jsonToString }),
})

class PushMessages {
  /** The message on the banner. */
  current?: ReturnType<typeof readMessage>

  constructor() {
    makeState(this)
  }

  /** Shows a message that arrives while the user is in the app. One without words or a link is dropped. */
  show(json: PushMessage) {
    const message = readMessage(json)
    const { notification, data } = message
    if (notification.title.trim() || notification.body.trim() || readAppLink(data.action)) this.current = message
  }

  hide() {
    this.current = undefined
  }

  /** Opens the page of a message, once the app has started and isn't working on something. */
  async open(json: PushMessage) {
    this.hide()
    await when(() => layers.stack.length > 0 && layers.mayLeave())
    const { action } = readMessage(json).data
    await openActionLink(action, { scene: { kind: 'push', value: readAppLink(action)?.query.push_id }, fromOutside: true })
  }
}

export const pushMessages = new PushMessages()
