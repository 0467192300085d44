type Hear = (error: unknown) => void
const waiting = new Set<Hear>()

/**
 * Call this when something could not be read again, and the old content still shows. The app tries again by itself, so a user only hears of
 * the failure if they asked for the reload: otherwise they would think that what they have just done has failed.
 */
export function reportFailedReload(error: unknown) {
  for (const hear of waiting) hear(error)
}

/** Reads something again because the user asked for it, and fails if that fails: `withLoading(() => reloadOrFail(list.refresh))`. */
export async function reloadOrFail(reload: () => Promise<unknown>) {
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
