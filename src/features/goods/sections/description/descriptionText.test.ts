import { expect, test } from 'vitest'
import { plainDescription, specialInfoHtml } from './descriptionText'

const detail = ['<p>美品&nbsp;A&amp;B<br>写真<a href="/x">こちら</a></p>', '<script>alert(1)</script>2枚']

test.each([
  [{ baseInfo: ['<b>状態</b><a>詳細</a>', '<b>2</b>'], isTranslated: false }, '基本信息：状態\n图文详情：美品\u00a0A&B写真'],
  [
    { baseInfo: new Map([['ASIN', 'B00']]), isTranslated: false },
    '基本信息：\nASIN B00\n\n图文详情：\n美品\u00a0A&B 写真 こちら\n2枚\n',
  ],
  [
    { baseInfo: new Map([['成色', '新']]), isTranslated: true },
    '基本信息：\n成色： 新\n图文详情：\n美品\u00a0A&B 写真 こちら\n2枚',
  ],
  [{ baseInfo: undefined, isTranslated: false }, '基本信息：\n\n\n图文详情：\n美品\u00a0A&B 写真 こちら\n2枚\n'],
])('a description is copied as plain text', async (texts, copied) => {
  expect(await plainDescription({ ...texts, detail })).toBe(copied)
})

test("special information is the site's text, or else made of its sections", () => {
  const section = { title: '先着<特典>', name: 'A', images: ['https://a.test/"1.jpg'], info: '<p>有限</p>' }
  expect(specialInfoHtml({ special_info: '<p>全部</p>', special_list: [section] })).toBe('<p>全部</p>')
  const html = specialInfoHtml({ special_info: '', special_list: [section, section] })
  expect(html).toContain('先着&#60;特典&#62;')
  expect(html).toContain('src="https://a.test/&#34;1.jpg"')
  expect(html.match(/<hr>/g)).toHaveLength(1)
  expect(specialInfoHtml({ special_info: '', special_list: [] })).toBe('')
})
