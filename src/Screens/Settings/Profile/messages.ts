/**
 * Texts of the profile screen and its alerts, looked up by id with the English default as
 * fallback. The single save text labels the buttons of both sections, so a change shows in both.
 * The 8 in passwordDescription is the same figure as MIN_PASSWORD_LENGTH in useProfile, and the
 * two have to change together. The invalidEmail text is shown in the alert, not under the field.
 */
export const messages = {
  title: { id: 'profile.title', defaultMessage: 'My Profile' },
  detailsTitle: { id: 'settings.email.title', defaultMessage: 'E-mail address and phone number' },
  email: { id: 'settings.email.placeholder', defaultMessage: 'E-mail address' },
  emailDescription: { id: 'settings.email.description', defaultMessage: 'eg.: name@example.com' },
  mobile: { id: 'settings.mobile.placeholder', defaultMessage: 'Phone number' },
  mobileDescription: { id: 'settings.mobile.description', defaultMessage: 'eg.: +12345678912' },
  passwordTitle: { id: 'settings.password.title', defaultMessage: 'Password' },
  currentPassword: { id: 'settings.password.current.placeholder', defaultMessage: 'Current password' },
  newPassword: { id: 'settings.password.new.placeholder', defaultMessage: 'New password' },
  confirmPassword: { id: 'settings.password.confirm.placeholder', defaultMessage: 'Confirm new password' },
  passwordDescription: {
    id: 'settings.password.description',
    defaultMessage: 'e.g.: Min 8 characters including at least one number',
  },
  passwordMismatch: {
    id: 'settings.password.mismatch',
    defaultMessage: 'New password and confirmation do not match.',
  },
  save: { id: 'settings.save', defaultMessage: 'Save' },
  invalidEmail: { id: 'invalidEmail', defaultMessage: 'Invalid e-mail address' },
}
