/** Runs `act` once at a time. A second tap while it still runs gets the same answer. */
export function oneAtATime<Asked extends unknown[], Answer>(act: (...asked: Asked) => Promise<Answer>) {
  let running: Promise<Answer> | undefined
  return (...asked: Asked) => {
    running ??= act(...asked).finally(() => {
      running = undefined
    })
    return running
  }
}
