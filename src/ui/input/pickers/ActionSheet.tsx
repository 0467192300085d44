import type { Opened } from '~/navigation/opener'

interface ActionListProps {
  actions: { label: string; act: () => unknown }[]
  onCancel: () => void
}

/** What can be done, one under another, and the way out. */
export const ActionList = ({ actions, onCancel }: ActionListProps) => (
  <div className="divide-y divide-line text-16 *:block *:h-54 *:w-full *:active:bg-mist">
    {actions.map(({ label, act }) => (
      <button key={label} onClick={() => act()}>
        {label}
      </button>
    ))}
    <button className="box-content border-fog border-t-8" onClick={() => onCancel()}>
      取消
    </button>
  </div>
)

export default function ActionSheet({ labels, close }: Opened<{ labels: string[] }, number>) {
  return <ActionList actions={labels.map((label, index) => ({ label, act: () => close(index) }))} onCancel={close} />
}
