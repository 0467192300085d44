import { useEffect, useRef } from 'react'
import { jsonToObject, jsonToString } from '~/api/client/read'
import { useLayer } from '~/navigation/LayersView'
import type { Layer } from '~/navigation/layers'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { isDraft } from '~/stores/user/drafts'
import { userStore } from '~/stores/user/user'

/** If the app ends and the user never opens the form again, newer values replace its own. */
const maxValues = 100

/** By the names of field and form, as JSON. */
const storedValues = new StoredUserValue<Record<string, unknown>>(
  'unsent_input',
  (json) => Object.fromEntries(Object.entries(jsonToObject(json) ?? {}).slice(-maxValues)),
  (visitorValue, userValue) => ({ ...userValue, ...visitorValue }),
)

/**
 * What the user has entered in a page, sheet or dialog. The phone may end the app at any moment, so it stores every change until
 * the layer closes: by then, the user has sent the form or given it up. Only drafts that outlast their page stay.
 */
export class UnsentInput {
  /** What this form has last read from the phone or stored there. */
  private readonly values = new Map<string, { json: string; value: unknown }>()

  constructor(private readonly layer: Pick<Layer, 'name' | 'owner' | 'onClosed'>) {
    layer.onClosed(() => this.forget())
  }

  /** Returns the value from before the app's end. Later calls return nothing, since the form then has a value of its own. */
  takeStored(field: string, value: unknown) {
    const name = this.nameOf(field)
    if (this.values.has(name)) return ''
    const json = jsonToString(storedValues.value[name])
    this.values.set(name, { json, value })
    return json
  }

  store(field: string, value: unknown) {
    if (this.layer.owner !== userStore.currentUserId) return
    const name = this.nameOf(field)
    const json = JSON.stringify(value)
    this.values.set(name, { json, value })
    const { [name]: _, ...others } = storedValues.value
    storedValues.set({ ...others, [name]: json })
  }

  /** Leaves what the user has written since in another window, and what the next user has. */
  private forget() {
    const { value: stored } = storedValues
    const isOver = (name: string) => this.values.get(name)?.json === stored[name] && !isDraft(this.values.get(name)?.value)
    storedValues.set(Object.fromEntries(Object.entries(stored).filter(([name]) => !isOver(name))))
  }

  private nameOf(field: string) {
    return `${field} ${this.layer.name}`
  }
}

const inputs = new WeakMap<Layer, UnsentInput>()

function inputOf(layer: Layer) {
  const input = inputs.get(layer) ?? new UnsentInput(layer)
  inputs.set(layer, input)
  return input
}

/**
 * Stores what the user enters, and calls `restore` with it when they open the form again after the phone has ended the app.
 * `TextInput` does so by itself: call this for what isn't typed, such as photos. Without a `field`, nothing is stored.
 */
export function useUnsentInput(field: string | undefined, value: unknown, restore: (json: unknown) => void) {
  const layer = useLayer()
  const json = JSON.stringify(value)
  const lastJson = useRef(json)
  useEffect(() => {
    if (!layer || !field) return
    const input = inputOf(layer)
    const storedJson = input.takeStored(field, value)
    if (storedJson) restore(JSON.parse(storedJson))
    else if (json !== lastJson.current) input.store(field, value)
    lastJson.current = json
  })
}
