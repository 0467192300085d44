import { dialog, page } from '~/navigation/opener'

export const openMyPointsPage = page(() => import('./MyPointsPage'))

/** Lets the user change their nickname. For the avatar, use `changeAvatar`. */
export const showNicknameEditDialog = dialog(() => import('./profile/NicknameEditDialog'))
