import { expect, test } from 'vitest'
import { type FilterOption, filterOptions, readSearchFilterConfig } from '~/api/search/filters'
import type { QuickFilter } from '~/api/search/quickFilters'
import { isChosen } from '~/ui/input/choices/option'
import { FilterChoice } from './FilterChoice'
import { readFilterValues } from './filterValues'

/** The filters of a site. The back end returns one more option for each link, named after it. */
async function offer(field: object, quickFilters: QuickFilter[] = []) {
  const requestedLinks: string[] = []
  const linkedOptions = async (link: string) => {
    requestedLinks.push(link)
    return filterOptions([{ value: `v${requestedLinks.length}`, label: link, has_child: 1 }])
  }
  const choice = new FilterChoice(
    '3',
    {},
    {
      filters: async () => readSearchFilterConfig({ fields: [field] }, '3'),
      quickFilters: async () => quickFilters,
      sorting: async () => ({ list: [], default: '' }),
      linkedOptions,
    },
  )
  const [first] = await choice.loadFields()
  if (!first) throw new Error('no field')
  return { choice, first, asked: requestedLinks }
}

test.each([
  [
    'all levels of a tree load if only its field has a link',
    { url: '/Search/list?site=3' },
    ['/Search/list?site=3', '/Search/list?site=3&parent_id=v1', '/Search/list?site=3&parent_id=v2'],
  ],
  [
    'all levels of a tree load if only its first options have links',
    { options: [{ value: 'a', has_child: 1, url: '/Search/under?of=a' }] },
    ['/Search/under?of=a', '/Search/under?of=a&parent_id=v1', '/Search/under?of=a&parent_id=v2'],
  ],
  [
    "a tree loads by an option's link rather than the field's",
    { url: '/Search/list', options: [{ value: 'a', has_child: 1, url: '/Search/under?of=a' }] },
    ['/Search/under?of=a', '/Search/under?of=a&parent_id=v1'],
  ],
])('%s', async (_, field, links) => {
  const { choice, first, asked } = await offer({ type: 'cascader', name: 'category', label: '分类', ...field })
  let branch: FilterOption | undefined
  for (let level = 0; asked.length < links.length; level++) {
    if (level > links.length) throw new Error('nothing was asked')
    branch = (await choice.loadOptions(first, branch))[0]
  }
  expect(asked).toEqual(links)
})

test('a range with several units shows the chosen one', async () => {
  const options = {
    sub_name: 'price_type',
    list: [
      { type: 1, sub_label: '现价' },
      { type: 2, sub_label: '一口价' },
    ],
  }
  const { choice, first } = await offer({ type: 'range', name: 'price', label: '价格', options })
  choice.set({ price_type: '2' })
  choice.chooseRange(first, '3000,8000')
  expect(choice.tags.map(({ label }) => label)).toEqual(['一口价 3000-8000'])
})

test('a range keeps the given other end until that is changed, too', async () => {
  // A range needs no options, but a back end may send some.
  const options = [{ value: '1', label: '日元' }]
  const { choice, first } = await offer({ type: 'range', name: 'price', label: '价格', min: 300, max: 9000, options })
  choice.chooseRange(first, '500,')
  expect(choice.values).toEqual({ price: '500,9000' })
  choice.chooseRange(first, '500,')
  choice.tidy()
  expect(choice.tags.map(({ label }) => label)).toEqual(['500以上'])
})

test.each([
  ['a range typed the wrong way round is reversed when it is confirmed', '8000,900', { price: '900,8000' }],
  ['a range from 0 loses that end when it is confirmed', '0,900', { price: ',900' }],
  ['a range with only a 0 disappears when it is confirmed', '0,', {}],
])('%s', async (_, typed, meant) => {
  const { choice, first } = await offer({ type: 'range', name: 'price', label: '价格' })
  const draft = choice.draft()
  draft.chooseRange(first, typed)
  expect(draft.values).toEqual({ price: typed })
  choice.replace(draft)
  expect(choice.values).toEqual(meant)
  // The same range from a link must be read in the same way.
  choice.set({ price: typed })
  expect(choice.draft().values).toEqual(meant)
})

test.each([
  [
    { price: '100,5000_1', brand: ['7_品牌_佳能', '8', {}] },
    { price: '100,5000', brand: '7,8' },
  ],
  [{ 'filter[without]': 'ジャンク_故障', 'filter[price]': ',' }, { without: 'ジャンク_故障' }],
])('filters %o are read as %o', (json, values) => {
  expect(readFilterValues(json)).toEqual(values)
})

test('an option whose value has a comma counts as one choice', async () => {
  const options = [{ value: '1000,3000', label: '1000-3000日元' }]
  const { choice, first } = await offer({ type: 'radio', name: 'price', label: '价格', options })
  choice.choose(first, ['1000,3000'])
  expect(choice.chosen(first)).toEqual(['1000,3000'])
  expect(choice.tags).toMatchObject([{ label: '1000-3000日元', options: undefined }])
})

test.each([
  ['an option of a tree is found by a name that contains a bar', 'bags|red'],
  ['an option of a tree is found by its path in a link', 'clothes|bags|red'],
])('%s', async (_, value) => {
  const options = [{ value: value === 'bags|red' ? value : 'red', label: '红色' }]
  const { choice, first } = await offer({ type: 'cascader', name: 'kind', label: '种类', options })
  choice.set({ [first.name]: value })
  expect(choice.tags).toMatchObject([{ label: '红色' }])
})

test('an option without a value is chosen until another one is', async () => {
  const options = [
    { value: '', label: '全部' },
    { value: 1, label: '在售中' },
  ]
  const { choice, first } = await offer({ type: 'radio', name: 'selling_status', label: '销售状态', options })
  const chosen = () => first.options.filter(({ value }) => isChosen(choice.chosen(first), value, true)).map(({ label }) => label)
  expect([chosen(), choice.tags]).toEqual([['全部'], []])
  choice.choose(first, ['1'])
  expect(chosen()).toEqual(['在售中'])
  choice.choose(first, [''])
  expect([chosen(), choice.values]).toEqual([['全部'], {}])
})

test('a filter of the bar stays when the filter sheet is confirmed without it', async () => {
  const luckyBags = { label: '福袋', filters: { kind: '9' } }
  const { choice } = await offer({ type: 'radio', name: 'kind', label: '种类', options: [{ value: 1, label: '单品' }] }, [
    luckyBags,
  ])
  choice.toggle(luckyBags)
  const draft = choice.draft()
  await draft.loadFields()
  choice.replace(draft)
  expect(choice.tags.map(({ label }) => label)).toEqual(['福袋'])
})

test('a tag names its field, and also its options if there are several', async () => {
  const { choice, first } = await offer({ type: 'input', name: 'without', label: '排除关键词' })
  choice.set({ [first.name]: '故障' })
  expect(choice.tags.map(({ label }) => label)).toEqual(['排除关键词：故障'])
  const brands = {
    type: 'select',
    name: 'brand',
    label: '品牌',
    multiple: 1,
    options: [
      { value: 7, label: '佳能' },
      { value: 8, label: '尼康' },
    ],
  }
  const { choice: several, first: brand } = await offer(brands)
  several.choose(brand, ['7', '8'])
  expect(several.tags).toMatchObject([{ label: '已选2个品牌', options: ['佳能', '尼康'] }])
})
