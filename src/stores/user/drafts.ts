import { reaction } from 'mobx'
import { jsonToObject } from '~/api/client/read'
import { foreground } from '~/device/foreground'
import { StoredUserValue } from '../storage/StoredUserValue'
import { userStore } from './user'

interface Begun {
  draft: object
  /** The draft before the user wrote anything, for drafts that the phone stores. */
  blank?: string
}

const drafts = new Map<string, Begun>()
let owner = userStore.currentUserId

// Drafts are forgotten once another user signs in, since they include photos of identity cards. The same user finds their own
// again.
reaction(
  () => userStore.currentUserId,
  (user) => {
    if (!user || user === owner) return
    drafts.clear()
    owner = user
  },
)

/** The drafts that the phone stores whenever the user leaves the app, since it may close the app then. */
const left = new StoredUserValue('drafts', (json) => jsonToObject(json) ?? {})

foreground.onLeave(() => {
  const lasting = [...drafts].filter(([, { blank }]) => blank !== undefined)
  if (!lasting.length || userStore.currentUserId !== owner) return
  const all = { ...left.value }
  for (const [name, { draft, blank }] of lasting) {
    const now = JSON.stringify(draft)
    if (now === blank) delete all[name]
    else all[name] = JSON.parse(now)
  }
  left.set(all)
})

/**
 * Returns the user's draft with this name, or a new one. It lasts until it is sent or another user signs in. With `refill`, which
 * puts the stored fields into a new draft, it also outlasts the app: don't use that for photos of identity cards.
 */
export function draftOf<Draft extends object>(
  name: string,
  create: () => Draft,
  refill?: (draft: Draft, stored: unknown) => void,
) {
  const known = drafts.get(name)?.draft as Draft | undefined
  if (known) return known
  const draft = create()
  drafts.set(name, { draft, blank: refill && JSON.stringify(draft) })
  const stored = left.value[name]
  if (refill && stored) refill(draft, stored)
  return draft
}

export function clearDraft(name: string) {
  drafts.delete(name)
  const { [name]: stored, ...others } = left.value
  if (stored) left.set(others)
}
