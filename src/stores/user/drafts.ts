import { reaction } from 'mobx'
import { jsonToObject } from '~/api/client/read'
import { foreground } from '~/device/foreground'
import { StoredUserValue } from '../storage/StoredUserValue'
import { userStore } from './user'

interface DraftEntry {
  draft: object
  /** The draft before the user wrote anything, for drafts that the phone stores. */
  initialJson?: string
}

const drafts = new Map<string, DraftEntry>()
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
const storedDrafts = new StoredUserValue('drafts', (json) => jsonToObject(json) ?? {})

foreground.onLeave(() => {
  const storableDrafts = [...drafts].filter(([, { initialJson }]) => initialJson !== undefined)
  if (!storableDrafts.length || userStore.currentUserId !== owner) return
  const newDrafts = { ...storedDrafts.value }
  for (const [name, { draft, initialJson }] of storableDrafts) {
    const json = JSON.stringify(draft)
    if (json === initialJson) delete newDrafts[name]
    else newDrafts[name] = JSON.parse(json)
  }
  storedDrafts.set(newDrafts)
})

/**
 * Returns the user's draft with this name, or a new one. It lasts until it is sent or another user signs in. With `refill`, which
 * puts the stored fields into a new draft, it also outlasts the app: don't use that for photos of identity cards.
 */
export function draftOf<Draft extends object>(
  name: string,
  create: () => Draft,
  refill?: (draft: Draft, storedDraft: unknown) => void,
) {
  const earlierDraft = drafts.get(name)?.draft as Draft | undefined
  if (earlierDraft) return earlierDraft
  const draft = create()
  drafts.set(name, { draft, initialJson: refill && JSON.stringify(draft) })
  const storedDraft = storedDrafts.value[name]
  if (refill && storedDraft) refill(draft, storedDraft)
  return draft
}

export function clearDraft(name: string) {
  drafts.delete(name)
  const { [name]: storedDraft, ...others } = storedDrafts.value
  if (storedDraft) storedDrafts.set(others)
}
