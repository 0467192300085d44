import { expect, test } from 'vitest'
import { holdQueueUntil, inTurn } from './queue'

const settled = () => new Promise((resolve) => setTimeout(resolve))

function stage() {
  const shown: string[] = []
  const open = new Map<string, { close: (answer?: string) => void; fail: (error: Error) => void }>()
  const show = inTurn((name: string) => {
    shown.push(name)
    return new Promise<string | undefined>((close, fail) => open.set(name, { close, fail }))
  })
  return { shown, open, show }
}

test('what is asked for at once shows one after another, and each asker gets its own answer', async () => {
  const { shown, open, show } = stage()
  const answers = [show('upgrade'), show('advert'), show('guide')]
  await settled()
  expect(shown).toEqual(['upgrade'])
  open.get('upgrade')?.close('later')
  await settled()
  expect(shown).toEqual(['upgrade', 'advert'])
  open.get('advert')?.fail(new Error('no picture'))
  await settled()
  expect(shown).toEqual(['upgrade', 'advert', 'guide'])
  open.get('guide')?.close()
  expect((await Promise.allSettled(answers)).map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled'])
  expect(await answers[0]).toBe('later')
})

test('nothing shows before all that must not be disturbed is over, however it ended', async () => {
  const { shown, open, show } = stage()
  let pay = () => {}
  holdQueueUntil(new Promise<void>((resolve) => (pay = resolve)))
  holdQueueUntil(Promise.reject(new Error('no line')))
  const answer = show('advert')
  await settled()
  expect(shown).toEqual([])
  pay()
  await settled()
  expect(shown).toEqual(['advert'])
  open.get('advert')?.close()
  await answer
})
