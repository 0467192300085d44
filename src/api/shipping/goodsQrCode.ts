import { get } from '../client/request'

/** A picture that leads to the goods when a phone looks at it. */
export const expressGetGoodsQrCode = get<{ pid: string }, Blob | undefined>(
  '/Express/getGoodsQrCode',
  (body) => (body instanceof Blob ? body : undefined),
  { asBytes: true, allowNonMapReply: true },
)
