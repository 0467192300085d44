type Hear = (error: unknown) => void
const waiting = new Set<Hear>()

/**
 * Call this if a reload has failed and the old content is still shown. The app tries again by itself, so only a user who has
 * asked for the reload is told. Any other would think that their last action had failed.
 */
export function reportFailedReload(error: unknown) {
  for (const hear of waiting) hear(error)
}

/**
 * Reloads something because the user asked for it, and fails if the reload does: `withLoading(() => reloadOrFail(list.refresh))`.
 */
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
