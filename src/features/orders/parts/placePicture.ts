import home from '@lobehub/fluent-emoji-3d/assets/1f3e1.webp'
import box from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import purse from '@lobehub/fluent-emoji-3d/assets/1f45b.webp'
import plane from '@lobehub/fluent-emoji-3d/assets/2708-fe0f.webp'
import type { OrderStop } from '~/api/orders/status'
import { now } from '~/device/clock'
import { stateOf } from '../orderState'

const pictures: Record<OrderStop, string> = [purse, bags, box, plane, home]

export function placePicture(order: Parameters<typeof stateOf>[0]) {
  const stop = stateOf(order)?.stop
  return stop !== undefined && pictures[stop]
}

const threeDays = 259_200
/** `deadline` is in seconds since 1970. */
export const endsSoon = (deadline: number) => deadline - now() / 1000 < threeDays
