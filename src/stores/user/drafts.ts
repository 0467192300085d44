import { reaction } from 'mobx'
import { jsonToObject } from '~/api/road/read'
import { foreground } from '~/device/foreground'
import { UserValue } from '../kept/UserValue'
import { userStore } from './user'

interface Begun {
  draft: object
  /** How it looked before anything was written, where the phone keeps what was. */
  blank?: string
}

const drafts = new Map<string, Begun>()
let owner = userStore.currentUserId

// Drafts are forgotten once another user signs in, since photos of identity cards are among them. The same user finds his own again.
reaction(
  () => userStore.currentUserId,
  (user) => {
    if (!user || user === owner) return
    drafts.clear()
    owner = user
  },
)

/** What was half written when the user last turned to something else: the phone may end the app from then on. */
const left = new UserValue('drafts', (json) => jsonToObject(json) ?? {})

foreground.onLeave(() => {
  const lasting = [...drafts].filter(([, { blank }]) => blank !== undefined)
  if (!lasting.length || userStore.currentUserId !== owner) return
  const all = { ...left.value }
  for (const [name, { draft, blank }] of lasting) {
    const now = JSON.stringify(draft)
    if (now === blank) delete all[name]
    else all[name] = JSON.parse(now)
  }
  left.keep(all)
})

/**
 * What the user has begun to tell, by a name of its own. Whoever goes back, loses the line or has to sign in once more finds it as he left
 * it, until it is sent and forgotten. Nobody else does. With `refill`, which puts what the phone has kept into a new draft, it also outlasts
 * the app: not for photos of identity cards.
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
  if (kept) left.keep(others)
}
