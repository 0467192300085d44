import { dialog, page } from '~/navigation/opener'

export const openMyPointsPage = page(() => import('./MyPointsPage'))

export const showNicknameEditDialog = dialog(() => import('./profile/NicknameEditDialog'))
