import { expect, test } from 'vitest'
import { safeStyle } from './safeStyle'

test.each([
  ['color: #EA4141; font-weight:500;', 'color:#EA4141;font-weight:500'],
  ['font-size: 28rpx; margin: 3 rpx', 'font-size:14px;margin:1.5px'],
  ['BACKGROUND: rgb(1, 2, 3)', 'BACKGROUND:rgb(1, 2, 3)'],
  ['position:fixed; inset:0; z-index:9; color:red', 'color:red'],
  ['background:url(//spy.example/a.png)', ''],
  ['background:u\\72l(a)', ''],
  ['margin-top:-900px; margin: 0 -9px', ''],
  ['min-width:900px; white-space:nowrap; width:900px', 'width:900px'],
  ['white-space: pre; white-space:pre-wrap', 'white-space:pre-wrap'],
  ['height:99999px; height:1e5px; padding:0 1000px; color:#123456', 'color:#123456'],
  ['width:expression(alert(1)); color:red}body{color:blue', ''],
  ['color', ''],
])('the style "%s" becomes "%s"', (style, safe) => {
  expect(safeStyle(style)).toBe(safe)
})
