/** Stored values that turn off the guides for new users, which would cover what the tests tap. */
export const withoutGuides = {
  preference_key_is_new_user_when_first_launch: 'false',
  preference_key_guide_search_pic: 'true',
}
