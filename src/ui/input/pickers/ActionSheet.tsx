import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '../Button'

interface ActionListProps {
  hiddenTitle?: string
  actions: { label: string; icon?: ReactNode; act: () => unknown }[]
  onCancel: () => void
}

export const ActionList = ({ hiddenTitle = '请选择', actions, onCancel }: ActionListProps) => (
  <div className="px-15 pt-6 pb-15">
    <h2 className="sr-only">{hiddenTitle}</h2>
    {actions.map(({ label, icon, act }) => (
      <button
        key={label}
        className="flex min-h-54 w-full items-center gap-12 border-line py-8 text-left text-16 not-first-of-type:border-t active:opacity-60"
        onClick={() => act()}
      >
        {icon}
        {label}
      </button>
    ))}
    <Button variant="secondary" size="large" className="mt-6 w-full" onClick={() => onCancel()}>
      取消
    </Button>
  </div>
)

export default observer(function ActionSheet({ labels, close }: LayerProps<{ labels: string[] }, number>) {
  return <ActionList actions={labels.map((label, index) => ({ label, act: () => close(index) }))} onCancel={close} />
})
