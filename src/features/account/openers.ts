import { userPage } from '~/features/signin/guard'
import { dialog } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

export const openMyPointsPage = userPage(coming('我的积分'))

/** Lets the user take another nickname. `profile/changeAvatar` does the same for the face. */
export const openNicknameEditDialog = dialog<object>(() => import('./profile/NicknameEditDialog'))
