import { expect, test } from 'vitest'
import { sourceUrl } from './sourceUrl'

test.each([
  ['minamo-leather.example', 'https://minamo-leather.example'],
  ['minamo-leather.example:8080/shop', 'https://minamo-leather.example:8080/shop'],
  ['http://minamo-leather.example/shop', 'http://minamo-leather.example/shop'],
  ['', undefined],
  ['javascript:alert(1)', undefined],
  ['javascript://%0aalert(1)', undefined],
  ['data:text/html,<script>alert(1)</script>', undefined],
  ['mailto:shop@minamo-leather.example', undefined],
])('a shop with the domain %j has the URL %j', (domain, url) => {
  expect(sourceUrl(domain)).toBe(url)
})
