import { expect, test, vi } from 'vitest'
import { UserFacingError } from '~/device/UserFacingError'
import { takeToast } from '~/ui/feedback/testing'
import { statements, UnfreezeRequest } from './UnfreezeRequest'

test('a request is sent once all statements are confirmed and a reason is given', async () => {
  const request = new UnfreezeRequest()
  const send = vi.fn(async () => {})
  const submitted = async (objection?: string) => [await request.submit(send, objection), takeToast()]
  expect(await submitted()).toEqual([false, '请确认并勾选所有选项'])
  for (const statement of statements) request.setConfirmed(statement, true)
  request.setConfirmed(statements[1] as (typeof statements)[0], false)
  request.setReason('这是一本给孩子看的书')
  expect(await submitted()).toEqual([false, '请确认并勾选所有选项'])
  request.setConfirmed(statements[1] as (typeof statements)[0], true)
  request.setReason('九个字还不够长啊啊')
  expect(await submitted()).toEqual([false, '申请理由至少10个字'])
  request.setReason('这是一本给孩子看的书')
  expect(await submitted('正在审核中')).toEqual([false, '正在审核中'])
  expect(send).not.toHaveBeenCalled()
  expect(await submitted()).toEqual([true, '已提交审核'])
  expect(send).toHaveBeenCalledWith('这是一本给孩子看的书')
  send.mockRejectedValueOnce(new UserFacingError('网络请求失败'))
  expect(await submitted()).toEqual([false, '网络请求失败'])
})
