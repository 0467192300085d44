import { beforeEach, expect, test, vi } from 'vitest'
import { ApiError, LostResponse } from '~/api/client/request'
import { delay } from '~/device/clock'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { PricedForm } from './PricedForm'

vi.mock(import('~/ui/feedback/confirm'))
beforeEach(() => {
  takeToast()
})

interface Options {
  box: string
  insured: boolean
}
const start: Options = { box: 'plain', insured: false }
const priceOf = ({ box, insured }: Options) => (box === 'strong' ? 480 : 0) + (insured ? 350 : 0)

/** A form whose back end responds when the test says so. */
function form(follow?: (price: number, options: Options) => Partial<Options>) {
  const requests: { options: Options; agreed: object; respond: (error?: unknown) => Promise<void> }[] = []
  const priced = new PricedForm<Options, number>(
    start,
    (options, agreed) =>
      new Promise((resolve, reject) => {
        const respond = async (error?: unknown) => {
          if (error) reject(error)
          else resolve(priceOf(options))
          await delay()
        }
        requests.push({ options, agreed, respond })
      }),
    follow,
  )
  const respondNext = (error?: unknown) => requests.shift()?.respond(error)
  const open = async () => {
    void priced.refresh()
    await respondNext()
    return priced
  }
  return { requests, respondNext, open }
}
const soldOut = new ApiError('加厚纸箱已用完', 4305)

test('quick changes to a form share the next request', async () => {
  const { requests, respondNext, open } = form()
  const priced = await open()
  void priced.choose({ box: 'strong' })
  void priced.choose({ insured: true })
  const all = priced.choose({ box: 'plain' })
  expect([requests.length, priced.options, priced.isCurrent]).toEqual([1, { box: 'plain', insured: true }, false])
  await respondNext()
  expect([requests.length, priced.isCurrent]).toEqual([1, false])
  await respondNext()
  await all
  expect([requests.length, priced.value, priced.isCurrent]).toEqual([0, 350, true])
})

test.each([
  { change: 'keeps the sum', options: { box: 'plain' }, goesOn: true },
  { change: 'changes the sum', options: { box: 'strong' }, goesOn: false },
  { change: 'is refused', options: { insured: true }, error: soldOut, goesOn: false },
  { change: 'is only a reload that fails offline', options: {}, error: new LostResponse('网络不可用'), goesOn: true },
])('a tap during a change that $change waits for the prices, and then goes on: $goesOn', async ({ options, error, goesOn }) => {
  const { respondNext, open } = form()
  const priced = await open()
  void priced.choose(options)
  const check = priced.checkPrices(() => priced.value)
  expect(priced.isChecking).toBe(true)
  await respondNext(error)
  expect([await check, priced.isChecking]).toEqual([goesOn, false])
})

test('a form undoes only the refused change', async () => {
  const { respondNext, open } = form()
  const priced = await open()
  void priced.choose({ box: 'strong' })
  void priced.choose({ insured: true })
  await respondNext(soldOut)
  expect([priced.options, takeToast()]).toEqual([{ box: 'plain', insured: true }, '加厚纸箱已用完'])
  await respondNext()
  void priced.choose({ box: 'strong' })
  await respondNext(soldOut)
  expect([priced.options, priced.value, priced.isCurrent]).toEqual([{ box: 'plain', insured: true }, 350, true])
})

test("a form follows changes from the back end, except to the user's newer choices", async () => {
  const { respondNext, open } = form(() => ({ box: 'strong', insured: false }))
  const priced = await open()
  void priced.choose({ insured: true })
  void priced.choose({ box: 'plain' })
  await respondNext()
  expect(priced.options).toEqual({ box: 'plain', insured: false })
})

test('a form loses its prices if the back end refuses them, but not offline', async () => {
  const { respondNext, open } = form()
  const priced = await open()
  void priced.refresh()
  await respondNext(new LostResponse('网络不可用'))
  expect([priced.value, priced.failure]).toEqual([0, ''])
  void priced.refresh()
  await respondNext(soldOut)
  expect([priced.value, priced.failure, priced.isCurrent]).toEqual([undefined, '加厚纸箱已用完', false])
})

test.each([true, false])("a form asks the back end's question, and keeps the change if agreed: %s", async (agrees) => {
  const { requests, respondNext, open } = form()
  const priced = await open()
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(agrees)
  const question = { content: '纸箱需要预订', buttons: [{ type: 'confirm', text: '继续', params: { order_box: 1 } }] }
  void priced.choose({ box: 'strong' })
  await respondNext(new ApiError('', 4300, { type: 'pop', body: question }))
  expect(requests.map(({ agreed }) => agreed)).toEqual(agrees ? [{ order_box: 1 }] : [])
  await respondNext()
  expect([priced.value, priced.options.box, priced.isCurrent]).toEqual(agrees ? [480, 'strong', true] : [0, 'plain', true])
})

test('a closed form ignores a late question from the back end', async () => {
  const { respondNext, open } = form()
  const priced = await open()
  vi.mocked(showConfirmDialog).mockClear()
  void priced.choose({ box: 'strong' })
  priced.dispose()
  await respondNext(new ApiError('', 4300, { type: 'pop', body: { content: '纸箱需要预订' } }))
  expect(showConfirmDialog).not.toHaveBeenCalled()
})
