import {
  type CodeIn,
  jsonToInt,
  jsonToString,
  jsonToStringList,
  listOf,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
  required,
  requiredOrEmpty,
} from '../client/read'
import { get, type NoParams } from '../client/request'
import { goodsList } from '../lists/goodsListItem'
import { vipProgress } from '../rewards/vipProgress'
import { postTypes } from './codes'

const postImage = record({ image: jsonToString, width: jsonToInt, height: jsonToInt })
export type PostImage = RecordOf<typeof postImage>

/** Returns `null` if the post has no such list. An empty list is different: the back end then finds posts like this one. */
const listIfSent: Reader<string[] | null> = (json) => (json === null || json === undefined ? null : jsonToStringList(json))

/** A buyer's post about items that have arrived (晒单). */
export const shareOrderPost = record({
  id: jsonToString,
  type: oneOf(postTypes),
  title: jsonToString,
  /** "#" begins a topic, "&" a keyword. */
  content: jsonToString,
  images: orEmpty(listOrMembersOf(postImage)),
  main_img: orNone(postImage),
  goods_list: orEmpty(goodsList),
  created_at: jsonToString,
  nickname: jsonToString,
  avatar: jsonToString,
  score: jsonToString,
  ext_data: record({
    topics: listIfSent,
    keywords: listIfSent,
    categories: listIfSent,
    order_score: jsonToString,
    order_sn: jsonToString,
    express_type: jsonToString,
    express_score: jsonToString,
    shipping_time: jsonToString,
    pids: jsonToStringList,
  }),
  user_vip_info: orNone(vipProgress),
})
export type ShareOrderPost = RecordOf<typeof shareOrderPost>

export const postDetail = record({
  posts_info: required(shareOrderPost),
  user_info: record({
    nickname: jsonToString,
    avatar: jsonToString,
    /** Number of the writer's published posts. */
    share_cnt: jsonToInt,
    vip_info: orNone(vipProgress),
  }),
})
export type PostDetail = RecordOf<typeof postDetail>
export const postGone = 404
export const postGetPostsDetail = get<{ post_id: string }, PostDetail>('/Post/getPostsDetail', postDetail)

export const shareOrderPostPage = requiredOrEmpty(record({ total: jsonToInt, list: listOrMembersOf(shareOrderPost) }))
type ShareOrderPostPage = RecordOf<typeof shareOrderPostPage>

type PostSearch = {
  search?: string
  /** The chosen `topics` and `categories`. */
  filter: object
  /** Counted from 1. */
  page: number
  /** A post to leave out, since the page already shows it. */
  post_id?: string
}

const sendPostSearch = get<PostSearch & { page_size: number }, ShareOrderPostPage>('/Post/search', shareOrderPostPage)
export const postSearch = ({ search, post_id, ...rest }: PostSearch) =>
  sendPostSearch({ ...rest, ...(search && { search }), ...(post_id && { post_id }), page_size: 20 })

const getPostsAbout = get<{ pid: string; page: number; type: string; page_size: number }, ShareOrderPostPage>(
  '/Post/getCommentList',
  shareOrderPostPage,
)
/** `type`: 1 leaves out posts without pictures. */
export const postGetCommentList = (params: { pid: string; page: number; type: string }) =>
  getPostsAbout({ ...params, page_size: 10 })

const categoryList = required(record({ list: orEmpty(listOf(record({ id: jsonToString, title: jsonToString }))) }))
export type ShareOrderCategory = RecordOf<typeof categoryList>['list'][number]
export const postGetCategories = get<NoParams, RecordOf<typeof categoryList>>('/Post/getCategories', categoryList)

const postTag = record({
  /** May begin with "#" or "&". */
  title: jsonToString,
  /** How often others use it, with a unit. */
  total_num: jsonToString,
})
export type PostTag = RecordOf<typeof postTag>
export const postTags = listOrMembersOf(postTag)

/** A topic leads to other posts, a keyword to items. */
export const tagTypes = { topic: '1', keyword: '2' } as const
export const postGetKeywordByWord = get<{ word: string; type: CodeIn<typeof tagTypes> }, PostTag[]>(
  '/Post/getKeywordByWord',
  postTags,
)

export type { getPostsAbout, sendPostSearch }
