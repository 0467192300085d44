import { reaction } from 'mobx'
import { jsonToObject } from '~/api/client/read'
import { foreground } from '~/device/foreground'
import { StoredUserValue } from '../storage/StoredUserValue'
import { userStore } from './user'

interface Begun {
  draft: object
  /** The draft as it was before the user wrote anything, for drafts that the phone keeps. */
  blank?: string
}

const drafts = new Map<string, Begun>()
let owner = userStore.currentUserId

// Drafts are forgotten once another user signs in, since photos of identity cards are among them. The same user finds their own again.
reaction(
  () => userStore.currentUserId,
  (user) => {
    if (!user || user === owner) return
    drafts.clear()
    owner = user
  },
)

/** What was half written when the user last turned to something else: the phone may end the app from then on. */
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
 * What the user has begun to write, kept under a name of its own. They find it again after going back, losing the line or signing in once
 * more, until it is sent. Another user doesn't see it. With `refill`, which puts the kept fields into a new draft, it is still there after
 * the app was closed; don't use that for photos of identity cards.
 */
export function draftOf<Draft extends object>(name: string, begin: () => Draft, refill?: (draft: Draft, kept: unknown) => void) {
  const known = drafts.get(name)?.draft as Draft | undefined
  if (known) return known
  const draft = begin()
  drafts.set(name, { draft, blank: refill && JSON.stringify(draft) })
  const kept = left.value[name]
  if (refill && kept) refill(draft, kept)
  return draft
}

export function forgetDraft(name: string) {
  drafts.delete(name)
  const { [name]: kept, ...others } = left.value
  if (kept) left.set(others)
}
