import { autorun } from 'mobx'
import { expect, test } from 'vitest'
import { appEvents, type EventKind } from '~/api/client/events'
import { connection } from './config/connection'
import { type DataKind, LatestRequest } from './LatestRequest'

/** Requests to which the test responds, in any order. */
function line() {
  const newest = new LatestRequest()
  const received: string[] = []
  const waiting: { respond: (text: string) => void; refuse: (reason: string) => void }[] = []
  const request = () => new Promise<string>((respond, refuse) => waiting.push({ respond, refuse }))
  const put = (text: string) => received.push(text)
  const fail = (error: unknown) => received.push(`failed: ${error}`)
  return {
    newest,
    received,
    ask: () => newest.send(request, put, fail),
    askAgain: () => newest.resend(request, put, fail),
    respond: (index: number, text: string) => waiting[index]?.respond(text),
    refuse: (index: number) => waiting[index]?.refuse('no'),
  }
}

test('late responses and failures of older requests are ignored', async () => {
  const { askAgain, respond, refuse, received, newest } = line()
  const requests = [askAgain(), askAgain(), askAgain(), askAgain()]
  respond(1, 'second')
  await requests[1]
  expect(newest.isPending).toBe(true)
  respond(0, 'first')
  refuse(2)
  respond(3, 'fourth')
  await Promise.all(requests)
  expect(received).toEqual(['second', 'fourth'])
  expect(newest.isPending).toBe(false)
})

test('responses to requests before a new `send` or a `cancel` are ignored', async () => {
  const { ask, respond, refuse, received, newest } = line()
  const requests = [ask(), ask()]
  respond(0, 'old question')
  await requests[0]
  refuse(1)
  await requests[1]
  const dropped = ask()
  newest.cancel()
  expect(newest.isPending).toBe(false)
  respond(2, 'dropped')
  await dropped
  expect(received).toEqual(['failed: no'])
})

test('the response and the end of `isPending` arrive in one step', async () => {
  const { ask, respond, received, newest } = line()
  const request = ask()
  const seen: unknown[] = []
  const stop = autorun(() => seen.push([newest.isPending, ...received]))
  respond(0, 'there')
  await request
  stop()
  expect(seen).toEqual([[true], [false, 'there']])
})

const allEvents: EventKind[] = ['order', 'auction', 'freeBuyCart', 'coupon', 'cart', 'address', 'favourite', 'absence']
const publish = (event: EventKind) => (event === 'absence' ? appEvents.publish(event) : appEvents.publish(event, []))

async function withResponse(about?: DataKind) {
  const newest = new LatestRequest(about)
  await newest.send(
    async () => {},
    () => {},
  )
  return newest
}

test.each<[about: DataKind | undefined, events: EventKind[], changesByItself: boolean]>([
  ['order', ['order', 'absence'], true],
  ['purchases', ['order', 'auction', 'freeBuyCart', 'coupon', 'absence'], true],
  ['address', ['address'], false],
  [undefined, [], false],
])('data about %s is stale only after the events %j; once covered: %s', async (about, events, changesByItself) => {
  const old: EventKind[] = []
  for (const kind of allEvents) {
    const newest = await withResponse(about)
    publish(kind)
    if (newest.isStale) old.push(kind)
  }
  expect(old).toEqual(events)
  const covered = await withResponse(about)
  covered.handleCovered()
  expect(covered.isStale).toBe(changesByItself)
})

test('an event during a request makes the response stale, until the next request', async () => {
  const newest = new LatestRequest('address')
  publish('address')
  expect(newest.isStale).toBe(false)
  await newest.send(
    async () => publish('address'),
    () => {},
  )
  expect(newest.isStale).toBe(true)
  await newest.send(
    async () => {},
    () => {},
  )
  expect(newest.isStale).toBe(false)
})

test('after a lost connection, only data requested before it is stale', async () => {
  const before = await withResponse('order')
  connection.markLost()
  const meanwhile = await withResponse('order')
  connection.markReachable()
  expect([before.isStale, meanwhile.isStale]).toEqual([true, false])
})
