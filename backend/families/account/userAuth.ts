import type {
  addAuth,
  updateAuth,
  userDelUserAuthById,
  userGetUserAuthListByUid,
  userSaveUserAuth,
} from '../../../src/api/account/userAuth.ts'
import type { Call } from '../../call.ts'
import type { Family, FieldsOf, Reply } from '../../family.ts'
import { identitiesOf, saveIdentity } from '../../people/account/identities.ts'

function save(fields: FieldsOf<typeof addAuth>, { user, market }: Call, id?: string): Reply<typeof userSaveUserAuth> {
  const points = saveIdentity(user, market, fields, id)
  return { reward_text: points ? `身份证照片已上传，奖励您${points}积分` : '' }
}

export const userAuth: Family = {
  '/User/getUserAuthListByUid': (_, { user }): Reply<typeof userGetUserAuthListByUid> => identitiesOf(user).list,
  '/User/userAddAuth': (fields: FieldsOf<typeof addAuth>, call) => save(fields, call),
  '/User/updateUserAuth': ({ id = '', ...fields }: FieldsOf<typeof updateAuth>, call) => save(fields, call, id),
  '/User/delUserAuthById': ({ id }: FieldsOf<typeof userDelUserAuthById>, { user }) => identitiesOf(user).remove(id),
}
