import { userStore } from './user'

let owner = ''
const drafts = new Map<string, object>()

/**
 * What the user has begun to tell, by a name of its own. Whoever goes back, loses the line or has to sign in once more finds it as he left
 * it, until it is sent and forgotten. Nobody else does.
 */
export function draftOf<Draft extends object>(name: string, begin: () => Draft) {
  if (owner !== userStore.currentUserId) drafts.clear()
  owner = userStore.currentUserId
  const draft = (drafts.get(name) as Draft | undefined) ?? begin()
  drafts.set(name, draft)
  return draft
}

export const forgetDraft = (name: string) => void drafts.delete(name)
