import home from '@lobehub/fluent-emoji-3d/assets/1f3e1.webp'
import box from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import purse from '@lobehub/fluent-emoji-3d/assets/1f45b.webp'
import plane from '@lobehub/fluent-emoji-3d/assets/2708-fe0f.webp'
import type { OrderStep } from '~/api/orders/status'
import { now } from '~/device/clock'
import { statusInfoOf } from '../statusInfo'

const pictures: Record<OrderStep, string> = [purse, bags, box, plane, plane, home]

export function placePicture(order: Parameters<typeof statusInfoOf>[0]) {
  const step = statusInfoOf(order)?.step
  return step !== undefined && pictures[step]
}

const threeDays = 259_200
/** `deadline` is in seconds since 1970. */
export const endsSoon = (deadline: number) => deadline - now() / 1000 < threeDays
