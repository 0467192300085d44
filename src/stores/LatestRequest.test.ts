import { autorun } from 'mobx'
import { expect, test } from 'vitest'
import { appEvents, type EventKind } from '~/api/client/events'
import { connection } from './config/connection'
import { type DataKind, LatestRequest } from './LatestRequest'

/** Requests whose answers the test gives, in whichever order. */
function line() {
  const newest = new LatestRequest()
  const heard: string[] = []
  const waiting: { answer: (text: string) => void; refuse: (reason: string) => void }[] = []
  const request = () => new Promise<string>((answer, refuse) => waiting.push({ answer, refuse }))
  const put = (answer: string) => heard.push(answer)
  const fail = (error: unknown) => heard.push(`failed: ${error}`)
  return {
    newest,
    heard,
    ask: () => newest.send(request, put, fail),
    askAgain: () => newest.resend(request, put, fail),
    answer: (place: number, text: string) => waiting[place]?.answer(text),
    refuse: (place: number) => waiting[place]?.refuse('no'),
  }
}

test('an answer that comes after a newer one is dropped, and so is the failure of an older request', async () => {
  const { askAgain, answer, refuse, heard, newest } = line()
  const asked = [askAgain(), askAgain(), askAgain(), askAgain()]
  answer(1, 'second')
  await asked[1]
  expect(newest.isPending).toBe(true)
  answer(0, 'first')
  refuse(2)
  answer(3, 'fourth')
  await Promise.all(asked)
  expect(heard).toEqual(['second', 'fourth'])
  expect(newest.isPending).toBe(false)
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
  expect(newest.isPending).toBe(false)
  answer(2, 'dropped')
  await dropped
  expect(heard).toEqual(['failed: no'])
})

test('whoever watches sees the answer and the end of the waiting in one step', async () => {
  const { ask, answer, heard, newest } = line()
  const asked = ask()
  const seen: unknown[] = []
  const stop = autorun(() => seen.push([newest.isPending, ...heard]))
  answer(0, 'there')
  await asked
  stop()
  expect(seen).toEqual([[true], [false, 'there']])
})

const allNews: EventKind[] = ['order', 'auction', 'freeBuyCart', 'coupon', 'cart', 'address', 'favourite', 'absence']
const tell = (news: EventKind) => (news === 'absence' ? appEvents.publish(news) : appEvents.publish(news, []))

async function answered(about?: DataKind) {
  const newest = new LatestRequest(about)
  await newest.send(
    async () => {},
    () => {},
  )
  return newest
}

test.each<[about: DataKind | undefined, news: EventKind[], changesByItself: boolean]>([
  ['order', ['order', 'absence'], true],
  ['purchases', ['order', 'auction', 'freeBuyCart', 'coupon', 'absence'], true],
  ['address', ['address'], false],
  [undefined, [], false],
])('an answer about %s is old after news of %j, and no other; under another page: %s', async (about, news, changesByItself) => {
  const old: EventKind[] = []
  for (const kind of allNews) {
    const newest = await answered(about)
    tell(kind)
    if (newest.isStale) old.push(kind)
  }
  expect(old).toEqual(news)
  const covered = await answered(about)
  covered.neglect()
  expect(covered.isStale).toBe(changesByItself)
})

test('news that comes while an answer is on its way leaves it old, until it is asked for again', async () => {
  const newest = new LatestRequest('address')
  tell('address')
  expect(newest.isStale).toBe(false)
  await newest.send(
    async () => tell('address'),
    () => {},
  )
  expect(newest.isStale).toBe(true)
  await newest.send(
    async () => {},
    () => {},
  )
  expect(newest.isStale).toBe(false)
})

test('what is asked for while the network is away is not old once it is back, and all that was read before is', async () => {
  const before = await answered('order')
  connection.lost()
  const meanwhile = await answered('order')
  connection.reached()
  expect([before.isStale, meanwhile.isStale]).toEqual([true, false])
})
