import { beforeEach, expect, test, vi } from 'vitest'
import { userGetAddress } from '~/api/account/address'
import { coinAccount, coinRaffles, raffleStages } from '~/api/activities/coinMarket'
import { coinPrizes, prizeStatus } from '~/api/activities/coinPrizes'
import { chooseAddress } from '~/features/address/chooseAddress'
import { ensureLoggedInAsync } from '~/navigation/signInGuard'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { loseResponseOf, signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { openPrizesPage } from '../../openers'
import { showWonPrize } from '../openers'
import { Prizes } from '../prizes/Prizes'
import { remainingPrizes } from '../stage'
import { Raffle } from './Raffle'

vi.mock(import('../../openers'))
vi.mock(import('../openers'))
vi.mock(import('~/features/address/chooseAddress'))
vi.mock(import('~/navigation/signInGuard'), async (load) => ({ ...(await load()), ensureLoggedInAsync: vi.fn() }))
vi.mock(import('~/ui/feedback/confirm'))

beforeEach(() => {
  vi.resetAllMocks()
  userStore.logOutLocally()
  startMockBackEnd()
})

async function toys() {
  const { data } = await coinRaffles({ type: raffleStages.ongoing, page: 1 })
  const raffle = new Raffle(data.find(({ title }) => title.startsWith('昭和玩具箱'))?.id ?? '')
  await waitUntil(() => Boolean(raffle.record.value))
  return raffle
}

const balance = async () => (await coinAccount({}))?.balance ?? 0
const prizes = async (status: number) => (await coinPrizes({ status, page: 1 })).data
const left = ({ record }: Raffle) => record.value && remainingPrizes(record.value)

test('three taps on a raffle win one prize, which goes to the chosen address', async () => {
  await signInAs('13800001111')
  const raffle = await toys()
  const balanceBefore = await balance()
  const [, office] = await userGetAddress({})
  vi.mocked(showWonPrize).mockResolvedValue(true)
  vi.mocked(chooseAddress).mockResolvedValue(office)
  await Promise.all([raffle.draw(), raffle.draw(), raffle.draw()])
  expect(await balance()).toBe(balanceBefore - 10)
  expect(left(raffle)).toBe(7)
  expect(openPrizesPage).toHaveBeenCalledWith({ status: prizeStatus.waiting })
  const [latest] = await prizes(prizeStatus.waiting)
  expect([latest?.source, latest?.addr?.id]).toEqual([expect.stringContaining('昭和玩具箱'), office?.id])
})

test('closing a won prize keeps it, and says where to choose its address', async () => {
  await signInAs('13800001111')
  const raffle = await toys()
  await raffle.draw()
  expect(chooseAddress).not.toHaveBeenCalled()
  expect(takeToast()).toBe('可在“我的奖品”选择地址')
  expect((await prizes(prizeStatus.unclaimed))[0]?.source).toContain('昭和玩具箱')
})

test('after a lost response, the prizes show what a draw has won, and the next tap shows it without paying again', async () => {
  await signInAs('13800001111')
  const raffle = await toys()
  const balanceBefore = await balance()
  loseResponseOf('/Pomel/Raffle?')
  await raffle.draw()
  expect(showWonPrize).not.toHaveBeenCalled()
  expect(showConfirmDialog).toHaveBeenCalledWith(expect.objectContaining({ content: '请到“我的奖品”确认结果' }))
  await waitUntil(() => left(raffle) === 7)
  expect(await balance()).toBe(balanceBefore - 10)

  const [lost] = await prizes(prizeStatus.unclaimed)
  await (await toys()).draw()
  expect(showWonPrize).toHaveBeenCalledWith(expect.objectContaining({ id: lost?.id }))
  expect(await balance()).toBe(balanceBefore - 10)
  await raffle.draw()
  expect(await balance()).toBe(balanceBefore - 20)
})

test('after a lost draw whose prize the user has found in their list, the next draw wins another one', async () => {
  await signInAs('13800001111')
  const raffle = await toys()
  const balanceBefore = await balance()
  loseResponseOf('/Pomel/Raffle?')
  await raffle.draw()
  const { lists } = new Prizes(prizeStatus.unclaimed)
  await waitUntil(() => lists.list.hasLoaded)
  const lostPrize = lists.list.items[0]
  await raffle.draw()
  const [latest, previous] = await prizes(prizeStatus.unclaimed)
  expect(previous?.id).toBe(lostPrize?.id)
  expect(vi.mocked(showWonPrize).mock.calls).toEqual([[expect.objectContaining({ id: latest?.id })]])
  expect(await balance()).toBe(balanceBefore - 20)
})

test('signing in for a draw only reloads the raffle, and the next tap pays', async () => {
  const raffle = await toys()
  vi.mocked(ensureLoggedInAsync).mockImplementation(async () => {
    await signInAs('13800001110')
    return true
  })
  await raffle.draw()
  expect([await balance(), left(raffle)]).toEqual([50, 8])
  for (let draws = 0; draws < 6; draws++) await raffle.draw()
  expect(takeToast()).toBe('柚子币不足，还差10枚')
  expect([await balance(), left(raffle)]).toEqual([0, 3])
})
