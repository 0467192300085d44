import type { applyCreate } from '../../../src/api/search/apply.ts'
import { type Endpoints, type FieldsOf, Refusal } from '../../endpoint.ts'
import { applicationsIn } from '../../people/applications.ts'

export const apply: Endpoints = {
  '/Search/applyCreate': ({ note, org_keyword = '' }: FieldsOf<typeof applyCreate>, { market, visitor }) => {
    if (!note?.trim()) throw new Refusal(1, '请填写申请理由')
    if (applicationsIn(market).isUnderReview(org_keyword)) throw new Refusal(1, '该关键词已有用户提交解除限制，正在审核中')
    applicationsIn(market).add(org_keyword, visitor)
    return {}
  },
}
