type Hear = (error: unknown) => void
const waiting = new Set<Hear>()

/**
 * Tells that something could not be read again, and still shows as it was. It is tried again by itself, so only a user who waits for it
 * hears of that: anybody else would take it for the failure of what he has just done.
 */
export function missReload(error: unknown) {
  for (const hear of waiting) hear(error)
}

/** Reads again what the user wants to see anew, and fails where that did: `withLoading(() => reloadAsked(list.refresh))`. */
export async function reloadAsked(reload: () => Promise<unknown>) {
  const failures: unknown[] = []
  const hear: Hear = (error) => void failures.push(error)
  waiting.add(hear)
  try {
    await reload()
  } finally {
    waiting.delete(hear)
  }
  if (failures.length) throw failures[0]
}
