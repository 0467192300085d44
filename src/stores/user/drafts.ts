import { reaction } from 'mobx'
import { userStore } from './user'

const drafts = new Map<string, object>()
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

/**
 * What the user has begun to tell, by a name of its own. Whoever goes back, loses the line or has to sign in once more finds it as he left
 * it, until it is sent and forgotten. Nobody else does.
 */
export function draftOf<Draft extends object>(name: string, begin: () => Draft) {
  const draft = (drafts.get(name) as Draft | undefined) ?? begin()
  drafts.set(name, draft)
  return draft
}

export const forgetDraft = (name: string) => void drafts.delete(name)
