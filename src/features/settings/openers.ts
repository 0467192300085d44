import { page } from '~/navigation/opener'
import { userPage } from '~/navigation/signInGuard'
import type { BlockedKind } from './blocked/kinds'

export const openSettingsPage = userPage(() => import('./SettingsPage'))
export const openAboutPage = page(() => import('./about/AboutPage'))
export const openSkinsPage = userPage(() => import('./skins/SkinsPage'))

const openBlockedPage = userPage<{ kind: BlockedKind }>(() => import('./blocked/BlockedPage'))
export const openBlockedGoodsPage = () => openBlockedPage({ kind: 'goods' })
export const openBlockedSellersPage = () => openBlockedPage({ kind: 'sellers' })
