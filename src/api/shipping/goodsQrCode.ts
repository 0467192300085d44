import { get } from '../client/request'

export const expressGetGoodsQrCode = get<{ pid: string }, Blob | undefined>(
  '/Express/getGoodsQrCode',
  (body) => (body instanceof Blob ? body : undefined),
  { asBytes: true, allowNonMapResponse: true },
)
