import { expect, test, vi } from 'vitest'
import { valueAddServiceGetConfigV1 } from './services'

test('all services in the photo group have the kind pic_type', async () => {
  const data = {
    pic_service_info: { service_list: [{ pic_type: 1 }, { field: 'no_service' }] },
    service_list: [{ field: 'packaging_type', service_list: [{ packaging_type: 10 }] }],
  }
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data }))
  const offer = await valueAddServiceGetConfigV1({ pid: '1', order_sn: '', order_goods_id: '', apply_bundle: false })
  const groups = [offer.pic_service_info, ...offer.service_list]
  expect(groups.flatMap((group) => group?.service_list.map(({ field }) => field))).toEqual([
    'pic_type',
    'pic_type',
    'packaging_type',
  ])
})
