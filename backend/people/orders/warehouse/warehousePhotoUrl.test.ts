import { expect, test } from 'vitest'
import { goods } from '../../../catalogue/goods.ts'
import { subjectOf } from '../../../pictures/subject.ts'
import { warehousePhotoUrl } from './warehousePhotoUrl.ts'

test('each photo from the warehouse shows the right item in its colour', () => {
  const wrong = goods.filter((item) => {
    const subject = subjectOf(warehousePhotoUrl(item, '-carton').replace(/.*\/|\.webp/g, ''))
    const [thing, box] = subject?.things ?? []
    const isShown = thing?.name === item.product.thing && thing.colour === item.colour?.[0] && box?.name === 'carton'
    return !isShown || subject?.ground !== 'bench'
  })
  expect(wrong.map(({ pictures }) => pictures[0])).toEqual([])
})
