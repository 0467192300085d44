type FailureListener = (error: unknown) => void
const waiting = new Set<FailureListener>()

/**
 * Call this if a reload has failed and the old content is still shown. The app tries again by itself, so only a user who has
 * asked for the reload is told. Any other would think that their last action had failed.
 */
export function reportFailedReload(error: unknown) {
  for (const listener of waiting) listener(error)
}

/**
 * Reloads something because the user asked for it, and fails if the reload does: `withLoading(() => reloadOrFail(list.refresh))`.
 */
export async function reloadOrFail(reload: () => Promise<unknown>) {
  const failures: unknown[] = []
  const listener: FailureListener = (error) => void failures.push(error)
  waiting.add(listener)
  try {
    await reload()
  } finally {
    waiting.delete(listener)
  }
  if (failures.length) throw failures[0]
}
