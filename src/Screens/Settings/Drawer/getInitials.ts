/*
 * Derives the avatar's letters from whatever parts of a user are known.
 */
import type { User } from '@/constants'

export function getInitials({ firstName = '', lastName = '', email = '' }: Partial<User>) {
  const [first, last] = [firstName.trim(), lastName.trim()]
  // Ana Lopez gives AL. One initial needs both names; otherwise the first name's first two letters
  // serve, then the email's, so a last name alone is passed over.
  const initials = first && last ? first.slice(0, 1) + last.slice(0, 1) : (first || email.trim()).slice(0, 2)
  return initials.toUpperCase()
}
