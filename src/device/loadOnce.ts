/**
 * Loads code as `import()` does, and has it at hand from then on: an `import()` takes several turns of the browser even for code
 * that is there, with frames drawn in between. What did not arrive is tried again.
 */
export function loadOnce<Code>(load: () => Promise<Code>) {
  let code: Promise<Code> | undefined
  return () => {
    code ??= load().catch((error) => {
      code = undefined
      throw error
    })
    return code
  }
}
