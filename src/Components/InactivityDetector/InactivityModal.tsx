/*
 * Shows a countdown to a user who has been inactive and signs the user out at its end or on
 * request. The owner calls show() through the ref; it decides from the current store whether to
 * count down, to sign out at once or to let the time start over. While the dialog is visible one
 * effect lowers the seconds and another watches for zero. Both buttons go through hide(), which
 * also restarts the inactivity timer.
 */
import { type Ref, useEffect, useImperativeHandle, useState } from 'react'
import { useIntl } from 'react-intl'
import { Image, StyleSheet, Text, View } from 'react-native'
import { ButtonParts } from '@/Components/ButtonParts/ButtonParts'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { Images } from '@/Components/Images/Images'
import { store, useAppDispatch } from '@/store'
import { toggleAppInActivity } from '@/store/application'
import { logout, setLastActiveTimestamp } from '@/store/auth'
import { selectHasOfflineGoodsIn } from '@/store/offlineMode'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { isAwayTooLong, TIMEOUT_SECONDS } from './awayTime'
import { messages } from './messages'

const RESTART_DELAY_MS = 400
const LOGOUT_DELAY_MS = 500
const STALE_LOGOUT_DELAY_MS = 100

export interface InactivityModalRef {
  /**
   * Opens the dialog only if no offline goods-in work is held and the user has not been away too
   * long already.
   */
  show(): void
  hide(): void
}

/** The countdown that a user who seems to be away can stop; at its end the user is signed out. */
export function InactivityModal({ ref }: { ref: Ref<InactivityModalRef> }) {
  const { formatMessage } = useIntl()
  const dispatch = useAppDispatch()
  const [isVisible, setIsVisible] = useState(false)
  const [secondsLeft, setSecondsLeft] = useState(TIMEOUT_SECONDS)
  // Serves as the key of the dialog layer, so each showing mounts a new one.
  const [showCount, setShowCount] = useState(0)

  function show() {
    // Read from the store at the time of the call, so the decision does not depend on when this
    // component last rendered.
    const state = store.getState()
    // Work taken offline holds back a sign-out anyway.
    if (selectHasOfflineGoodsIn(state)) dispatch(toggleAppInActivity())
    else if (isAwayTooLong(state, Date.now())) {
      // The time is already up, so there is no countdown. The return also leaves the last-active
      // timestamp as it is.
      setTimeout(() => dispatch(logout()), STALE_LOGOUT_DELAY_MS)
      return
    } else {
      setSecondsLeft(TIMEOUT_SECONDS)
      setShowCount((count) => count + 1)
      setIsVisible(true)
    }
    dispatch(setLastActiveTimestamp(0))
  }

  function hide() {
    setIsVisible(false)
    // The dispatch flips the flag that makes InactivityDetector start its time anew; without it,
    // staying signed in would not by itself set the next countdown going.
    setTimeout(() => dispatch(toggleAppInActivity()), RESTART_DELAY_MS)
  }

  function logOut() {
    // Hiding first stops the interval and keeps the zero check below from firing again. Counted
    // from here, the timer restarts after 400 ms and the sign-out follows at 500 ms.
    hide()
    setTimeout(() => dispatch(logout()), LOGOUT_DELAY_MS)
  }

  useImperativeHandle(ref, () => ({ show, hide }))

  useEffect(() => {
    if (!isVisible) return
    // The updater form is needed because the effect does not run again on each tick and would
    // otherwise keep subtracting from the same old value.
    const timer = setInterval(() => setSecondsLeft((seconds) => seconds - 1), 1000)
    return () => clearInterval(timer)
  }, [isVisible])
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the last second ends the countdown
  useEffect(() => {
    // secondsLeft stays at zero after the dialog is hidden, so visibility has to be checked too.
    // show() sets the full time before making the dialog visible, which keeps an old zero from
    // ending a new countdown.
    if (isVisible && secondsLeft <= 0) logOut()
  }, [isVisible, secondsLeft])

  return (
    // A new layer each time lies above a dialog that was opened since the last.
    <DialogLayer
      key={showCount}
      isVisible={isVisible}
      label={formatMessage(messages.title)}
      backdropColor="rgba(0, 0, 0, 0.8)"
      animationType="fade"
    >
      <View style={styles.card}>
        <View style={styles.row}>
          <Image source={Images.InfoBlue} style={styles.icon} resizeMode="contain" accessibilityIgnoresInvertColors />
          <View style={styles.texts}>
            <Text role="heading" style={styles.title}>
              {formatMessage(messages.title)}
            </Text>
            <Text style={styles.description}>
              {formatMessage(messages.desc, { secondsLeft: Math.max(secondsLeft, 0) })}
            </Text>
          </View>
        </View>
        <View style={styles.row}>
          <ButtonParts.Container isOutline onPress={hide}>
            <ButtonParts.ButtonText isOutline style={styles.buttonText}>
              {formatMessage(messages.stayLogged)}
            </ButtonParts.ButtonText>
          </ButtonParts.Container>
          <ButtonParts.Container onPress={logOut}>
            <ButtonParts.ButtonText style={styles.buttonText}>{formatMessage(messages.logout)}</ButtonParts.ButtonText>
          </ButtonParts.Container>
        </View>
      </View>
    </DialogLayer>
  )
}

const { black, Gray, white } = NamedColors
const styles = StyleSheet.create({
  card: {
    width: '100%',
    maxWidth: scale(420),
    gap: scale(20),
    padding: scale(16),
    borderRadius: scale(10),
    backgroundColor: white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(12) },
  icon: { width: scale(32), height: scale(32) },
  texts: { flex: 1, gap: scale(4) },
  title: { fontFamily: NamedFonts.regular, fontSize: scale(18), color: black },
  description: { fontFamily: NamedFonts.regular, fontSize: scale(14), color: Gray },
  buttonText: { fontSize: scale(16) },
})
