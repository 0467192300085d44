import type { Family } from '../family.ts'

export const search: Family = {
  /** Names begin with what the goods is; marks, sizes and numbers follow. */
  '/Search/getSimGoodsName': ({ name = '' }) =>
    name
      .split(/[\s\u3000【】()（）/]+/)
      .filter(Boolean)
      .slice(0, 2)
      .join(' '),
}
