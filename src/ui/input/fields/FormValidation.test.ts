import { observable } from 'mobx'
import { expect, test } from 'vitest'
import { feedback } from '~/ui/feedback/feedback'
import { type FormIssue, FormValidation } from './FormValidation'

test('a form shows an issue at its field, or else in a toast', () => {
  const form = observable({ name: '', hasAgreed: false })
  const issue = (): FormIssue<'name' | 'agreement'> | undefined => {
    if (!form.name) return ['name', '请输入姓名']
    return form.hasAgreed ? undefined : ['agreement', '请先同意']
  }
  const validation = new FormValidation(issue)
  expect(validation.errorAt('name')).toBeUndefined()

  expect(validation.check()).toBe(false)
  expect([validation.errorAt('name'), feedback.toast]).toEqual(['请输入姓名', expect.objectContaining({ isSilent: true })])
  form.name = '李白'
  expect(validation.errorAt('name')).toBeUndefined()

  expect(validation.check()).toBe(false)
  expect(feedback.toast).toMatchObject({ text: '请先同意', isSilent: false })
  form.hasAgreed = true
  expect(validation.check()).toBe(true)
})

test('after the first try, empty fields show their issues until they are filled', () => {
  const form = observable({ name: '', phone: '' })
  const validation = new FormValidation<'name' | 'phone'>(() => [
    !form.name && ['name', '请输入姓名'],
    !form.phone && ['phone', '请输入手机号'],
  ])
  const errors = () => [validation.errorAt('name'), validation.errorAt('phone')]
  expect(errors()).toEqual([undefined, undefined])
  expect(validation.check()).toBe(false)
  expect([feedback.toast?.text, ...errors()]).toEqual(['请输入姓名', '请输入姓名', '请输入手机号'])
  form.name = '李白'
  expect(errors()).toEqual([undefined, '请输入手机号'])
  form.phone = '13800001111'
  expect(validation.check()).toBe(true)
})
