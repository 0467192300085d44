/** Whether a post has earned its reward. The writer can still improve a plain one. */
export const postTypes = { plain: 1, rewarded: 2 } as const

/** What a post needs for its reward, besides a topic or keyword. */
export const rewardNeeds = { letters: 50, pictures: 3 } as const

/** The user's own posts, in the app and on other platforms. The codes are the `type` in links to them. */
export const shareOrderTabs = { inner: '1', outer: '2' } as const
