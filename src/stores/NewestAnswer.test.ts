import { autorun } from 'mobx'
import { expect, test } from 'vitest'
import { NewestAnswer } from './NewestAnswer'

/** Requests whose answers the test gives, in whichever order. */
function line() {
  const newest = new NewestAnswer()
  const heard: string[] = []
  const waiting: { answer: (text: string) => void; refuse: (reason: string) => void }[] = []
  const request = () => new Promise<string>((answer, refuse) => waiting.push({ answer, refuse }))
  const put = (answer: string) => heard.push(answer)
  const fail = (error: unknown) => heard.push(`failed: ${error}`)
  return {
    newest,
    heard,
    ask: () => newest.ask(request, put, fail),
    askAgain: () => newest.askAgain(request, put, fail),
    answer: (place: number, text: string) => waiting[place]?.answer(text),
    refuse: (place: number) => waiting[place]?.refuse('no'),
  }
}

test('an answer that comes after a newer one is dropped, and so is the failure of an older request', async () => {
  const { askAgain, answer, refuse, heard, newest } = line()
  const asked = [askAgain(), askAgain(), askAgain(), askAgain()]
  answer(1, 'second')
  await asked[1]
  expect(newest.isAwaited).toBe(true)
  answer(0, 'first')
  refuse(2)
  answer(3, 'fourth')
  await Promise.all(asked)
  expect(heard).toEqual(['second', 'fourth'])
  expect(newest.isAwaited).toBe(false)
})

test('what was asked before another question never counts, nor what the app has dropped', async () => {
  const { ask, answer, refuse, heard, newest } = line()
  const asked = [ask(), ask()]
  answer(0, 'old question')
  await asked[0]
  refuse(1)
  await asked[1]
  const dropped = ask()
  newest.drop()
  expect(newest.isAwaited).toBe(false)
  answer(2, 'dropped')
  await dropped
  expect(heard).toEqual(['failed: no'])
})

test('whoever watches sees the answer and the end of the waiting in one step', async () => {
  const { ask, answer, heard, newest } = line()
  const asked = ask()
  const seen: unknown[] = []
  const stop = autorun(() => seen.push([newest.isAwaited, ...heard]))
  answer(0, 'there')
  await asked
  stop()
  expect(seen).toEqual([[true], [false, 'there']])
})
