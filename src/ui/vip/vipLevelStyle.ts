const rightwards = (from: string, to: string) => `linear-gradient(to right, ${from}, ${to})`
const upwards = (from: string, to: string) => `linear-gradient(to top, ${from}, ${to})`
const downwards = (from: string, to: string) => `linear-gradient(to bottom, ${from}, ${to})`
const towardsTopLeft = (from: string, to: string) => `linear-gradient(to top left, ${from}, ${to})`

const golden = {
  level: rightwards('#FFC61F', '#FE9A03'),
  badge: rightwards('#FFC10A', '#FE9A03'),
  card: towardsTopLeft('#FFEB9A', '#FFFDF1'),
  cardShadow: '#FFB066',
  currentTag: rightwards('#FFF2CB', '#FFDEA6'),
  progressFill: rightwards('#FFC61F', '#FE9A03'),
  progressTrack: '#7C3813',
  progressMark: '#FFE5BF',
  couponCard: downwards('#FFC10A', '#FE9A03'),
  couponTag: '#FE9B03',
  levelUp: upwards('#FFF7D8', '#FFFFFF'),
  /** Behind the top of the membership page. */
  page: upwards('#FFDA56', '#FFEB86'),
  title: '#783E00',
  cellText: '#783E00',
  newPrivilegeText: '#783E00',
  valueText: '#8C6009',
  accent: '#DF8600',
  rulePill: '#FFFBEF',
  recordRow: '#FFFBE7',
  arcLine: '#FFD667',
  arcDot: '#FFF3D3',
  arcDotBorder: '#FFC936',
  /** Inside the dot of the selected level. */
  arcDotFill: '#FE9A03',
  arcLabel: '#FE9C04',
  welfare: '#FFF9E1',
  welfareSummary: '#C59562',
}

export type VipLevelStyle = typeof golden

const violet: VipLevelStyle = {
  level: rightwards('#A66BFF', '#652BFF'),
  badge: rightwards('#A66BFF', '#652BFF'),
  card: towardsTopLeft('#DBC5FF', '#F9F6FF'),
  cardShadow: '#8446FF',
  currentTag: rightwards('#EBDFFF', '#DBC4FF'),
  progressFill: rightwards('#D6BAFF', '#AA8AFF'),
  progressTrack: '#4A098C',
  progressMark: '#D9C0FF',
  couponCard: downwards('#A469FF', '#682EFF'),
  couponTag: '#6A30FF',
  levelUp: upwards('#F3EAFF', '#FFFFFF'),
  page: upwards('#9770FF', '#CBA8FF'),
  title: '#45009F',
  cellText: '#8C5DFF',
  newPrivilegeText: '#FFFFFF',
  valueText: '#4A098C',
  accent: '#B081FF',
  rulePill: '#F4EDFF',
  recordRow: '#FBF5FF',
  arcLine: '#C498FF',
  arcDot: '#F0D3FF',
  arcDotBorder: '#8C5FFF',
  arcDotFill: '#9D2CFF',
  arcLabel: '#6B31FF',
  welfare: '#F5EFFF',
  welfareSummary: '#9C79CA',
}

const blue: VipLevelStyle = {
  level: rightwards('#00AFFF', '#0070FF'),
  badge: rightwards('#00AFFF', '#0070FF'),
  card: towardsTopLeft('#C5E5FF', '#F6FEFF'),
  cardShadow: '#005AF4',
  currentTag: rightwards('#B7DFFF', '#D8EEFF'),
  progressFill: rightwards('#64CFFF', '#3190FF'),
  progressTrack: '#09288C',
  progressMark: '#AAE4FF',
  couponCard: downwards('#00AEFF', '#0070FF'),
  couponTag: '#0075FF',
  levelUp: upwards('#DAFAFF', '#FFFFFF'),
  page: upwards('#0079FF', '#67DEFF'),
  title: '#1056E2',
  cellText: '#3578FF',
  newPrivilegeText: '#FFFFFF',
  valueText: '#056EB9',
  accent: '#0078FF',
  rulePill: '#F3FAFF',
  recordRow: '#F3FCFF',
  arcLine: '#33AAF6',
  arcDot: '#BEE3FF',
  arcDotBorder: '#1696EE',
  arcDotFill: '#0077FF',
  arcLabel: '#0263D1',
  welfare: '#EBF8FF',
  welfareSummary: '#7999DB',
}

const fiery: VipLevelStyle = {
  level: rightwards('#FF7D13', '#F3470E'),
  badge: rightwards('#FF7D13', '#F3470E'),
  card: towardsTopLeft('#FFCBC5', '#FFFDF6'),
  cardShadow: '#F9230B',
  currentTag: rightwards('#FFECD8', '#FFC9B7'),
  progressFill: rightwards('#FFAF6D', '#FF6936'),
  progressTrack: '#8C0909',
  progressMark: '#FFB77B',
  couponCard: downwards('#FF7E14', '#F3480E'),
  couponTag: '#F3490E',
  levelUp: upwards('#FFDEDE', '#FFFFFF'),
  page: upwards('#FF5218', '#FFA113'),
  title: '#CB3704',
  cellText: '#F73F00',
  newPrivilegeText: '#FFFFFF',
  valueText: '#905138',
  accent: '#F4490E',
  rulePill: '#FFECE4',
  recordRow: '#FFF4F4',
  arcLine: '#FF6C32',
  arcDot: '#FFD48B',
  arcDotBorder: '#FF490C',
  arcDotFill: '#F4490E',
  arcLabel: '#F73F00',
  welfare: '#FFEEE7',
  welfareSummary: '#EA7D7D',
}

const bandOf = (level: number) => (level <= 3 ? 0 : level <= 6 ? 1 : level <= 9 ? 2 : 3)

/** How everything about a membership level is coloured. Gradients are ready for CSS `background`. */
export const vipLevelStyle = (level: number) => [golden, violet, blue, fiery][bandOf(level)] as VipLevelStyle

/** The white sign of a level, to lie on the badge gradient. Without a level there is none. */
export const vipLevelIconUrl = (level: number) => (level < 1 ? '' : `assets/vip/icon_${Math.min(level, 10)}.png`)

/** The level's badge, with a ground of its own. */
export const vipLevelBadgeImageUrl = (level: number) => `assets/vip/badge_${Math.min(Math.max(level, 1), 10)}.png`

export const vipLevelUpHeaderImageUrl = (level: number) => `assets/vip/level_up_${bandOf(level) + 1}.png`
