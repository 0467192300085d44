import { expect, test } from 'vitest'
import { addOssWatermark, appendQueryParamsToUrl, imageUrlWithoutProcessQuery } from './url'

test.each([
  ['https://a.cn/b?x=1&y=2#c', { y: '3', z: '4 & 5' }, 'https://a.cn/b?x=1&y=3&z=4+%26+5#c'],
  ['vo://mall/goods?pid=m1', { is_app: '1' }, 'vo://mall/goods?pid=m1&is_app=1'],
  ['no urlWith', { x: '1' }, 'no urlWith'],
])('the URL %s with the parameters %o is %s', (url, params, whole) => {
  expect(appendQueryParamsToUrl(url, params)).toBe(whole)
})

const mark = 'watermark,image_d2F0ZXJtYXJrLnBuZz94LW9zcy1wcm9jZXNzPWltYWdlL3Jlc2l6ZSxwXzUw,g_sw,x_20,y_20'

test.each([
  ['image/resize,w_200', `image/${mark}/resize,w_200`],
  ['image%2Fresize%2Cw_200%2Fformat%2Cwebp', `image/resize,w_200/${mark}/format,webp`],
  ['image', `image/${mark}`],
  ['resize,w_200/format,webp', `image/${mark}/resize,w_200/format,webp`],
])('a picture URL with the steps %s gets the watermark once', (steps, marked) => {
  const urlWith = (value: string) => `https://a.cn/50%25%20off.jpg?t=a%26b&x-oss-process=${value}&v=2`
  expect(addOssWatermark(urlWith(steps))).toBe(urlWith(marked))
  expect(addOssWatermark(urlWith(marked))).toBe(urlWith(marked))
})

test.each(['https://a.cn/b.jpg?v=2', 'https://a.cn/b.jpg?x-oss-process=image%2Fwatermark%2Cimage_YS5wbmc', 'no urlWith', ''])(
  'the picture URL "%s" gets no watermark',
  (url) => {
    expect(addOssWatermark(url)).toBe(url)
  },
)

test.each([
  ['https://a.cn/b.jpg?x-oss-process=image/resize,w_90', 'https://a.cn/b.jpg'],
  ['https://a.cn/b.jpg?a=1&x-oss-process=image/resize,w_90&b=2', 'https://a.cn/b.jpg?a=1&b=2'],
  ['https://a.cn/b.jpg', 'https://a.cn/b.jpg'],
])('the picture URL %s in full size is %s', (url, whole) => {
  expect(imageUrlWithoutProcessQuery(url)).toBe(whole)
})
