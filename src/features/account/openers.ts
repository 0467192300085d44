import { dialog, page } from '~/navigation/opener'

export const openMyPointsPage = page(() => import('./MyPointsPage'))

/** Lets the user take another nickname. `profile/changeAvatar` does the same for the face. */
export const openNicknameEditDialog = dialog<object>(() => import('./profile/NicknameEditDialog'))
