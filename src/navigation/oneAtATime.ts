/** Runs `act` only once at a time. Further calls while it runs get the same result. */
export function oneAtATime<Asked extends unknown[], Answer>(act: (...asked: Asked) => Promise<Answer>) {
  let running: Promise<Answer> | undefined
  return (...asked: Asked) => {
    running ??= act(...asked).finally(() => {
      running = undefined
    })
    return running
  }
}
