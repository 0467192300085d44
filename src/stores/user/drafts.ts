import { reaction } from 'mobx'
import { userStore } from './user'

const drafts = new Map<string, object>()
let owner = userStore.currentUserId

// Drafts include photos of identity cards, so nothing is left of them once another user signs in.
reaction(
  () => userStore.currentUserId,
  (user) => {
    if (!user || user === owner) return
    drafts.clear()
    owner = user
  },
)

/** Returns the user's draft with this name, or a new one. It outlasts its page, but not the app. */
export function draftOf<Draft extends object>(name: string, create: () => Draft) {
  const draft = (drafts.get(name) as Draft | undefined) ?? create()
  drafts.set(name, draft)
  return draft
}

/** Whether it is a draft that the user may still send. */
export const isDraft = (value: unknown) => [...drafts.values()].some((draft) => draft === value)

export const clearDraft = (name: string) => void drafts.delete(name)
