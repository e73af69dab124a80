/**
 * Texts of the SMS step, each with the id of its translation and an English default. The id of
 * invalidSmsCode belongs to the login group and not to multiFactor, so its translation has to be
 * kept under that key.
 */
export const messages = {
  title: { id: 'multiFactor.title', defaultMessage: 'Multi-factor authentication' },
  description: {
    id: 'multiFactor.description',
    defaultMessage: 'We have sent a code to your phone by SMS. Please enter it below to sign in.',
  },
  smsCodePlaceholder: { id: 'multiFactor.smsCode.placeholder', defaultMessage: 'SMS code' },
  smsCodeDescription: { id: 'multiFactor.smsCode.description', defaultMessage: '6 characters' },
  smsResend: { id: 'multiFactor.smsResend', defaultMessage: 'Didn’t recieve the SMS? Send again!' },
  submit: { id: 'multiFactor.submit', defaultMessage: 'Sign in' },
  back: { id: 'multiFactor.back', defaultMessage: 'Back' },
  invalidSmsCode: { id: 'login.factor2failure', defaultMessage: 'Invalid SMS code' },
  resendSuccess: { id: 'multiFactor.resend.success', defaultMessage: 'We sent the SMS again!' },
}
