import { when } from 'mobx'
import { layers } from '~/navigation/layers'

let last: Promise<unknown> = Promise.resolve()
let held: Promise<unknown> = Promise.resolve()

/**
 * Makes what `show` puts over the app wait until everything asked for before it is closed, so that pop-ups, prompts and
 * guides never lie over one another. `show` resolves when it is closed again, as every opener does.
 */
export const inTurn =
  <Asked extends unknown[], Answer>(show: (...asked: Asked) => Promise<Answer>) =>
  (...asked: Asked): Promise<Answer> => {
    const answer = last.then(untilReleased).then(() => show(...asked))
    last = answer.catch(() => {})
    return answer
  }

/** Lets nothing of the queue show before `over` has settled: nobody who pays must be disturbed by an advert. */
export function holdQueueUntil(over: Promise<unknown>) {
  held = Promise.allSettled([held, over])
}

async function untilReleased() {
  for (let waited: unknown; waited !== held; ) {
    waited = held
    await waited
  }
  // Waits until closed layers have left the screen.
  await when(() => layers.stack.every(({ phase }) => phase !== 'leaving'))
}
