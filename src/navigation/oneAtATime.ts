/** Further calls while it runs get the same result. */
export function oneAtATime<Asked extends unknown[], Result>(act: (...asked: Asked) => Promise<Result>) {
  let running: Promise<Result> | undefined
  return (...asked: Asked) => {
    running ??= act(...asked).finally(() => {
      running = undefined
    })
    return running
  }
}
