import type * as api from '../../../src/api/account/userAuth.ts'
import type { ApiRequest } from '../../ApiRequest.ts'
import type { Endpoints, FieldsOf, ResponseOf } from '../../endpoint.ts'
import { identitiesOf, saveIdentity } from '../../people/account/identities.ts'

function save(
  fields: FieldsOf<typeof api.addAuth>,
  { user, market }: ApiRequest,
  id?: string,
): ResponseOf<typeof api.userSaveUserAuth> {
  const points = saveIdentity(user, market, fields, id)
  return { reward_text: points ? `身份证照片已上传，奖励您${points}积分` : '' }
}

export const userAuth: Endpoints = {
  '/User/getUserAuthListByUid': (_, { user }): ResponseOf<typeof api.userGetUserAuthListByUid> => identitiesOf(user).list,
  '/User/userAddAuth': (fields: FieldsOf<typeof api.addAuth>, call) => save(fields, call),
  '/User/updateUserAuth': ({ id = '', ...fields }: FieldsOf<typeof api.updateAuth>, call) => save(fields, call, id),
  '/User/delUserAuthById': ({ id }: FieldsOf<typeof api.userDelUserAuthById>, { user }) => identitiesOf(user).remove(id),
}
