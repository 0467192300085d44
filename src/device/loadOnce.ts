/**
 * Loads code as `import()` does, but only once: even for loaded code, `import()` takes several turns of the browser, with frames
 * rendered in between. After a failure, the next call tries again.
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
