const rightwards = (from: string, to: string) => `linear-gradient(to right, ${from}, ${to})`
const upwards = (from: string, to: string) => `linear-gradient(to top, ${from}, ${to})`
const towardsTopLeft = (from: string, to: string) => `linear-gradient(to top left, ${from}, ${to})`

const golden = {
  level: rightwards('#FFC61F', '#FE9A03'),
  badge: rightwards('#FFC10A', '#FE9A03'),
  card: towardsTopLeft('#FFEB9A', '#FFFDF1'),
  levelUp: upwards('#FFF7D8', '#FFFFFF'),
  title: '#783E00',
  /** The level's colour for lines and marks on white. */
  strong: '#FE9C04',
  /** The colour behind the top of the membership page. */
  sky: 'color-mix(in srgb, #FFD667 45%, white)',
}

type VipLevelStyle = typeof golden

const violet: VipLevelStyle = {
  level: rightwards('#A66BFF', '#652BFF'),
  badge: rightwards('#A66BFF', '#652BFF'),
  card: towardsTopLeft('#DBC5FF', '#F9F6FF'),
  levelUp: upwards('#F3EAFF', '#FFFFFF'),
  title: '#45009F',
  strong: '#6B31FF',
  sky: 'color-mix(in srgb, #C498FF 45%, white)',
}

const blue: VipLevelStyle = {
  level: rightwards('#00AFFF', '#0070FF'),
  badge: rightwards('#00AFFF', '#0070FF'),
  card: towardsTopLeft('#C5E5FF', '#F6FEFF'),
  levelUp: upwards('#DAFAFF', '#FFFFFF'),
  title: '#1056E2',
  strong: '#0263D1',
  sky: 'color-mix(in srgb, #33AAF6 45%, white)',
}

const fiery: VipLevelStyle = {
  level: rightwards('#FF7D13', '#F3470E'),
  badge: rightwards('#FF7D13', '#F3470E'),
  card: towardsTopLeft('#FFCBC5', '#FFFDF6'),
  levelUp: upwards('#FFDEDE', '#FFFFFF'),
  title: '#CB3704',
  strong: '#F73F00',
  sky: 'color-mix(in srgb, #FF6C32 45%, white)',
}

export const levelBand = (level: number) => (level <= 3 ? 0 : level <= 6 ? 1 : level <= 9 ? 2 : 3)

export const vipLevelStyle = (level: number) => ([golden, violet, blue, fiery] as const)[levelBand(level)]
