/** Further calls while it runs get the same result. */
export function oneAtATime<Args extends unknown[], Result>(act: (...args: Args) => Promise<Result>) {
  let running: Promise<Result> | undefined
  return (...args: Args) => {
    running ??= act(...args).finally(() => {
      running = undefined
    })
    return running
  }
}
