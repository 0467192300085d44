import { Plus, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { type RealNameRecord, realNameRecord, userDelUserAuthById, userGetUserAuthListByUid } from '~/api/account/userAuth'
import { usePageState } from '~/navigation/LayersView'
import { identityStatus, refreshIdentityStatus, userAuthTips } from '~/stores/user/userAuthTips'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { Page } from '~/ui/layout/Page'
import { rowLine } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { maskIdCardNumber } from '~/ui/text/maskIdCardNumber'
import { Tag } from '~/ui/text/tags/Tag'
import { openRealNameEditorPage } from './openers'

export default observer(function RealNameListPage() {
  const list = usePageState(() => new Query(() => userGetUserAuthListByUid({})))
  useEffect(() => void refreshIdentityStatus(), [])
  useEffect(userAuthTips.dismiss, [])
  const edit = async (record?: RealNameRecord) => {
    await openRealNameEditorPage({ record })
    await list.refresh()
  }
  const remove = async ({ id }: RealNameRecord) => {
    if (!(await showConfirmDialog({ title: '提示', content: '确认要删除吗？', isFinal: true }))) return
    const deleted = userDelUserAuthById({ id }).then(() => showToastMessage('删除成功'))
    // The list also reloads after a refusal, since the name may have been deleted in another window. Photos may have been missing
    // for it.
    await withLoading(() => deleted.finally(() => Promise.all([list.refresh(), refreshIdentityStatus()])))
  }
  return (
    <Page background="bg-ground">
      <TitleBar title="实名认证管理" />
      <QueryView query={list} sample={[sample]}>
        {(records) =>
          records.length ? (
            <>
              <Section className="overflow-clip">
                <MissingPhotos />
                {records.map((record) => (
                  <RealName key={record.id} record={record} onEdit={() => edit(record)} onRemove={() => remove(record)} />
                ))}
              </Section>
              <AddRealName onClick={() => edit()} />
            </>
          ) : (
            <EmptyStateView
              picture="real_names"
              text="还没有实名信息"
              hint="包裹寄回国内时，海关需要核对收件人的身份"
              action={{ text: '添加实名信息', act: () => edit() }}
            />
          )
        }
      </QueryView>
    </Page>
  )
})

const sample = realNameRecord({ idcard_name: '收件人', idcard_num: '110101199001011234' })

const MissingPhotos = observer(function MissingPhotos() {
  if (!identityStatus.value?.user_auth_tips) return null
  return (
    <div className="bg-butter px-15 py-12">
      <b className="font-semibold text-14 text-red">您的实名认证信息中缺少身份证照片。</b>
      <p className="mt-4 text-pretty text-12 leading-18">
        身份证照片在上传前澄岫市集会打上水印“海关清关专用”，不会保存原始照片；并且身份证仅在海关清关中使用，不会作它用。(首次上传身份证照片，奖励100积分)
      </p>
    </div>
  )
})

interface RealNameProps {
  record: RealNameRecord
  onEdit: () => unknown
  onRemove: () => unknown
}

const RealName = ({ record: { idcard_name, idcard_num, is_default }, onEdit, onRemove }: RealNameProps) => (
  <Tappable className={`flex min-h-80 items-center py-14 pl-15 tapped:bg-mist ${rowLine}`} onClick={onEdit}>
    <div className="min-w-0 flex-1">
      <h2 className="flex flex-wrap items-center gap-x-8 gap-y-2">
        <TappableLabel isTappable className="font-semibold text-16">
          {idcard_name}
        </TappableLabel>
        {is_default === 1 && <Tag>当前支付人</Tag>}
      </h2>
      <p className="mt-4 text-14 text-slate tabular-nums">身份证 {maskIdCardNumber(idcard_num)}</p>
    </div>
    <button
      className="grid size-48 shrink-0 place-items-center active:opacity-50"
      aria-label={`删除${idcard_name}`}
      onClick={() => onRemove()}
    >
      <Trash2 size={18} strokeWidth={1.75} />
    </button>
  </Tappable>
)

const AddRealName = ({ onClick }: { onClick: () => unknown }) => (
  <button
    className="mx-15 mt-15 flex h-50 w-[calc(100%-30px)] items-center justify-center gap-6 rounded-12 border border-ash border-dashed font-medium text-14 active:opacity-60"
    onClick={() => onClick()}
  >
    <Plus size={18} strokeWidth={1.75} />
    添加实名信息
  </button>
)
