import { expect, test } from 'vitest'
import { reviewPointsHint } from './reviewPointsHint'
import { markedWords, tagAt, withTag } from './reviewTags'

test.each([
  // the text, the place of the cursor, the text after its tag has become "&瓷器", and the text after its tag was deleted
  ['收到 &陶器 了', 5, '收到 &瓷器 了', '收到 了'],
  ['&陶器&陶器 了', 5, '&陶器&瓷器 了', '&陶器了'],
  ['收到 &陶器', 6, undefined, undefined],
  ['收到 & 了', 4, undefined, undefined],
])('with the cursor in "%s" at %i, changing its tag returns "%s"', (text, cursor, changed, without) => {
  const tag = tagAt(text, cursor)
  expect([tag && withTag(text, tag, '&瓷器'), tag && withTag(text, tag, '')]).toEqual([changed, without])
})

test('a tag in a post ends at the next sign', () => {
  const text = '#手帐#文具 & &钢笔#'
  expect([markedWords(text, 'topic'), markedWords(text, 'keyword')]).toEqual([['手帐', '文具'], ['钢笔']])
})

test.each([
  [49, 0, '', '当前已填写49字，还差1字可获得50积分哦~'],
  [50, 2, '#手帐', '添加3张图片后可获得50积分哦~'],
  [50, 3, '', '添加1个关键词或话题可获得50积分哦~'],
  [50, 3, '&手帐', ''],
])('a post with %i letters, %i photos and tag "%s" gets the hint "%s"', (letters, photos, tag, hint) => {
  const content = tag.padStart(letters, '好')
  expect(reviewPointsHint({ content, photos: Array(photos) }, 50)).toBe(hint)
})
