import { beforeEach, expect, test, vi } from 'vitest'
import { type RegionItem, regionGetCity, regionGetDistrict, regionGetProvince } from '~/api/account/region'
import { UserFacingError } from '~/device/UserFacingError'
import { RegionChoice } from './RegionChoice'

vi.mock(import('~/api/account/region'))
beforeEach(() => void vi.resetAllMocks())

/** Responds, when the test says so, with regions named after their path, such as 1-2-1, so that a mismatch shows. */
function slowRegions() {
  const waiting: { of: string; respond: (count?: number) => void; fail: () => void }[] = []
  const ask = (of: string) =>
    new Promise<RegionItem[]>((resolve, reject) => {
      const item = (index: number) => ({ id: Number(`${of}${index + 1}`), name: `${of}${index + 1}` })
      waiting.push({
        of,
        respond: (count = 3) => resolve(Array.from({ length: count }, (_, index) => item(index))),
        fail: () => reject(new UserFacingError('网络请求失败')),
      })
    })
  vi.mocked(regionGetProvince).mockImplementation(() => ask(''))
  vi.mocked(regionGetCity).mockImplementation(({ province_id }) => ask(`${province_id}`))
  vi.mocked(regionGetDistrict).mockImplementation(({ city_id }) => ask(`${city_id}`))
  const next = async () => {
    await vi.waitFor(() => expect(waiting.length).toBeGreaterThan(0), { interval: 1 })
    return waiting.shift() as (typeof waiting)[number]
  }
  const respondAll = async (choice: RegionChoice) => {
    await vi.waitFor(
      () => {
        for (const request of waiting.splice(0)) request.respond()
        expect(choice.isComplete).toBe(true)
      },
      { interval: 1 },
    )
  }
  return { next, respondAll }
}

const namesOf = ({ selection }: RegionChoice) => [selection.province.name, selection.city.name, selection.district.name]

test('a region picker starts with the given regions, or the first of each level', async () => {
  const { respondAll } = slowRegions()
  const choice = new RegionChoice()
  await respondAll(choice)
  expect(namesOf(choice)).toEqual(['1', '11', '111'])

  const given = { province: { id: 2, name: '' }, city: { id: 23, name: '' }, district: { id: 231, name: '' } }
  const filledChoice = new RegionChoice('district', given)
  await respondAll(filledChoice)
  expect(namesOf(filledChoice)).toEqual(['2', '23', '231'])
})

test('a region picker ignores a late response for an earlier province', async () => {
  const { next, respondAll } = slowRegions()
  const choice = new RegionChoice()
  await respondAll(choice)
  choice.choose(0, 2)
  const citiesOf2 = await next()
  choice.choose(0, 3)
  expect(choice.isComplete).toBe(false)
  await respondAll(choice)
  citiesOf2.respond()
  await Promise.resolve()
  expect(namesOf(choice)).toEqual(['3', '31', '311'])
  expect(choice.columns[1]?.items[0]?.name).toBe('31')
})

test('a region picker shows a failure, and a retry continues where it stopped', async () => {
  const { next, respondAll } = slowRegions()
  const choice = new RegionChoice()
  await respondAll(choice)
  choice.choose(0, 2)
  ;(await next()).fail()
  await vi.waitFor(() => expect(choice.failure).toBe('网络请求失败'))
  expect(choice.isComplete).toBe(false)
  choice.retry()
  await respondAll(choice)
  expect(namesOf(choice)).toEqual(['2', '21', '211'])
  expect(regionGetProvince).toHaveBeenCalledTimes(1)
})

test('a region picker for cities loads no districts, nor the same cities twice', async () => {
  const { respondAll } = slowRegions()
  const choice = new RegionChoice('city')
  await respondAll(choice)
  choice.choose(1, 12)
  choice.choose(0, 1)
  expect(regionGetCity).toHaveBeenCalledTimes(1)
  expect(regionGetDistrict).not.toHaveBeenCalled()
  expect(choice.selection).toEqual({
    province: { id: 1, name: '1' },
    city: { id: 12, name: '12' },
    district: { id: 0, name: '' },
  })
})

test('a region picker accepts a province without cities', async () => {
  const { next } = slowRegions()
  const choice = new RegionChoice()
  ;(await next()).respond()
  ;(await next()).respond(0)
  await vi.waitFor(() => expect(choice.isComplete).toBe(true))
  expect(namesOf(choice)).toEqual(['1', '', ''])
})
