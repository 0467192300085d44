import { jsonToString, listOrMembersOf, orEmpty, type RecordOf, record } from '~/api/client/read'
import { openActionLink } from '~/navigation/links'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { pictureLabel } from '~/ui/text/pictureLabel'
import { cardKind } from '../card'
import { color, itemRecord, tolerantConf } from '../parts/readers'
import { tapCard } from '../parts/tap'
import { BoxCard, boxFields } from '../rolling/BoxCard'
import { GroupCarousel, type GroupPicture, groupPictures, rotationTime, spreadGroups } from '../rolling/groups'

const group = record({
  group: groupPictures,
  /** "v1": the pictures change by themselves. */
  autoplay: jsonToString,
  rotation_time: rotationTime,
})
type Group = RecordOf<typeof group>

const readItem = itemRecord({ action: jsonToString, logo_img: jsonToString, slogan: jsonToString, slogan_color: color })
type Item = RecordOf<typeof readItem>
const readGroups = spreadGroups(['main', 'first', 'second', 'third', 'fourth', 'line'], group)

/** A site with its best offers: a large group of pictures, four small ones and a flat one. */
export default cardKind(
  tolerantConf(itemRecord(boxFields)),
  orEmpty(listOrMembersOf((json) => ({ ...readItem(json), groups: readGroups(json) }))),
  function SiteGroupCard(props) {
    const [item] = props.card.list
    if (!item) return null
    const { main, first, second, third, fourth, line } = item.groups
    const box = {
      name: item.slogan,
      onClick: ({ action }: GroupPicture) => tapCard(props, { item: { ...item, action } }),
    } satisfies Partial<GroupBoxProps>
    const openSite = () => {
      openActionLink(item.action)
      props.onCardClick()
    }
    return (
      <BoxCard {...props} ariaLabel={item.slogan}>
        <Header item={item} onClick={openSite} />
        <div className="grid grid-cols-4 gap-6 px-[9px] pb-9">
          <GroupBox {...box} group={main} className="col-span-2 row-span-3" />
          <GroupBox {...box} group={first} className="aspect-80/85" />
          <GroupBox {...box} group={second} className="aspect-80/85" />
          <GroupBox {...box} group={third} className="aspect-80/85" />
          <GroupBox {...box} group={fourth} className="aspect-80/85" />
          <GroupBox {...box} group={line} isWide className="col-span-2 aspect-166/58" />
        </div>
      </BoxCard>
    )
  },
)

const Header = ({ item, onClick }: { item: Item; onClick: () => void }) => (
  <button className="flex w-full items-center justify-between gap-12 px-[9px] py-10 active:opacity-80" onClick={onClick}>
    <RetryNetworkImage className="h-20 object-contain" imageUrl={item.logo_img} alt={pictureLabel(item)} />
    <span className="truncate font-medium text-12 text-white" style={{ color: item.slogan_color }}>
      {item.slogan}
    </span>
  </button>
)

interface GroupBoxProps {
  group: Group
  className?: string
  isWide?: boolean
  name: string
  onClick: (picture: GroupPicture) => void
}

const GroupBox = ({ group, className = '', isWide, ...buttonProps }: GroupBoxProps) => (
  <div className={`overflow-hidden rounded-6 ${className}`}>
    <GroupCarousel
      className="h-full"
      showPageIndicator
      pictures={group.group}
      rotationTime={group.autoplay === 'v1' ? group.rotation_time : undefined}
      fit={isWide ? 'object-contain' : 'bg-white object-cover'}
      {...buttonProps}
    />
  </div>
)
