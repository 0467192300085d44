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

/** Reads a list, and returns `null` where the post has none. An empty list is different: the back end then finds posts like this one. */
const listIfSent: Reader<string[] | null> = (json) => (json === null || json === undefined ? null : jsonToStringList(json))

/** What a buyer shows and tells of goods that arrived ("晒单"). */
export const shareOrderPost = record({
  id: jsonToString,
  type: oneOf(postTypes),
  title: jsonToString,
  /** The text of the post, in which "#" begins a topic and "&" a keyword. */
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
    /** The ids of the goods that the post is about. */
    pids: jsonToStringList,
  }),
  user_vip_info: orNone(vipProgress),
})
export type ShareOrderPost = RecordOf<typeof shareOrderPost>

/** A post together with its writer. */
export const postDetail = record({
  posts_info: required(shareOrderPost),
  user_info: record({
    nickname: jsonToString,
    avatar: jsonToString,
    /** How many posts the writer has published. */
    share_cnt: jsonToInt,
    vip_info: orNone(vipProgress),
  }),
})
export type PostDetail = RecordOf<typeof postDetail>
/** Refuses a post that doesn't exist any more. */
export const postGone = 404
export const postGetPostsDetail = get<{ post_id: string }, PostDetail>('/Post/getPostsDetail', postDetail)

export const shareOrderPostPage = requiredOrEmpty(record({ total: jsonToInt, list: listOrMembersOf(shareOrderPost) }))
type ShareOrderPostPage = RecordOf<typeof shareOrderPostPage>

type PostSearch = {
  search?: string
  /** The chosen `topics` and `categories`, as a JSON text. */
  filter: string
  /** The number of the page, counted from 1. */
  page: number
  /** A post to leave out of the list, since the page shows it already. */
  post_id?: string
}

const sendPostSearch = get<PostSearch & { page_size: number }, ShareOrderPostPage>('/Post/search', shareOrderPostPage)
export const postSearch = ({ search, post_id, ...rest }: PostSearch) =>
  sendPostSearch({ ...rest, ...(search && { search }), ...(post_id && { post_id }), page_size: 20 })

const getPostsAbout = get<{ pid: string; page: number; type: string; page_size: number }, ShareOrderPostPage>(
  '/Post/getCommentList',
  shareOrderPostPage,
)
/** What buyers showed of an item. `type` 1 leaves out posts without pictures. */
export const postGetCommentList = (wanted: { pid: string; page: number; type: string }) =>
  getPostsAbout({ ...wanted, page_size: 10 })

const categoryList = required(record({ list: orEmpty(listOf(record({ id: jsonToString, title: jsonToString }))) }))
export type ShareOrderCategory = RecordOf<typeof categoryList>['list'][number]
export const postGetCategories = get<NoParams, RecordOf<typeof categoryList>>('/Post/getCategories', categoryList)

const postTag = record({
  /** The name of the topic or keyword. It may begin with its "#" or "&". */
  title: jsonToString,
  /** How often others use it, with a unit. */
  total_num: jsonToString,
})
export type PostTag = RecordOf<typeof postTag>
export const postTags = listOrMembersOf(postTag)

/** The kinds of tags in a post: a topic leads to other posts, a keyword to items. */
export const tagTypes = { topic: '1', keyword: '2' } as const
/** Finds tags that contain a word. */
export const postGetKeywordByWord = get<{ word: string; type: CodeIn<typeof tagTypes> }, PostTag[]>(
  '/Post/getKeywordByWord',
  postTags,
)

export type { getPostsAbout, sendPostSearch }
