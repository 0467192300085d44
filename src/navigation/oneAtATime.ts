/** Whoever asks again while `act` still runs, as an impatient finger does, means the same and gets the same answer. */
export function oneAtATime<Asked extends unknown[], Answer>(act: (...asked: Asked) => Promise<Answer>) {
  let running: Promise<Answer> | undefined
  return (...asked: Asked) => {
    running ??= act(...asked).finally(() => {
      running = undefined
    })
    return running
  }
}
