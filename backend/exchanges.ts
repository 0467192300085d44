import { mkdirSync, renameSync, writeFileSync } from 'node:fs'
import { relative } from 'node:path'
import { afterAll, expect } from 'vitest'
import { notSignedIn } from '../src/api/client/request.ts'
import { Market } from './market.ts'
import { type IncomingRequest, respond } from './respond.ts'

interface Exchange {
  request: IncomingRequest
  answer: Response
  /** The session from then on. */
  session: string
}
/** The first requests to each operation in this file of tests. */
const exchanges = new Map<string, Exchange[]>()

/** Keeps what a unit test has asked and got, so that `deploy/operations` can describe it. */
export function recordExchange(exchange: Exchange) {
  const { path } = exchange.request
  const kept = exchanges.get(path) ?? []
  if (kept.length < 10) exchanges.set(path, [...kept, exchange])
}

/** Leaves out refusals, which say nothing about the data. */
async function summaryOf({ request, answer, session }: Exchange) {
  const type = answer.headers.get('content-type') ?? ''
  const response = type.includes('json') ? await answer.json() : undefined
  if (response?.code || !/json|image/.test(type)) return []
  const body = await request.readBody?.()
  const forGuest = await respond(new Market(), { ...request, session: '' })
  return {
    host: request.host,
    path: request.path,
    body: body && (body instanceof FormData ? 'multipart/form-data' : 'application/json'),
    fields: [...request.query.keys(), ...(body instanceof FormData ? body.keys() : Object.keys(body ?? {}))],
    needsSession: response && (await forGuest.response?.json())?.code === notSignedIn,
    session: session === request.session ? undefined : session,
    type,
    response,
  }
}

export type Summary = Exclude<Awaited<ReturnType<typeof summaryOf>>, never[]>

afterAll(async () => {
  const summaries = await Promise.all([...exchanges.values()].flat().map(summaryOf))
  const file = `dist/exchanges/${encodeURIComponent(relative('', expect.getState().testPath ?? ''))}`
  mkdirSync('dist/exchanges', { recursive: true })
  // Another run may be writing the same file.
  writeFileSync(`${file}.${process.pid}`, JSON.stringify(summaries.flat()))
  renameSync(`${file}.${process.pid}`, `${file}.json`)
}, 60_000)
