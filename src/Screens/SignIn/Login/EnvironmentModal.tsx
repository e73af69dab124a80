/*
 * Draws the environment choice as a modal over the sign-in screen, using the state and actions of
 * useEnvironmentSwitch. Picking an option stores it; the hook then either closes the modal or
 * reveals the address field.
 */
import { KeyboardAvoidingView, Modal, Pressable, View } from 'react-native'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { type EnvironmentSwitch, OFFERED_ENVIRONMENTS } from '@/Screens/SignIn/EnvironmentSwitch/useEnvironmentSwitch'
import { createStyles } from './styles'

/** The hidden choice of the back-end environment. It is for staff who set up devices, so it speaks English only. */
export function EnvironmentModal({ environments }: { environments: EnvironmentSwitch }) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  // The typed address is stored by submitUrl alone, which runs from the keyboard's submit key;
  // close leaves it unstored.
  const { environment, isOpen, isUrlVisible, typedUrl, setTypedUrl, choose, submitUrl, close } = environments
  // Draws the environments and the Close entry alike. The chosen look follows environment, which
  // changes only after the choice is stored, so a failed write does not move the highlight.
  const option = (id: string, label: string, onPress: () => void) => (
    <Pressable
      key={id}
      accessibilityRole="button"
      accessibilityState={{ selected: id === environment }}
      onPress={onPress}
      style={[styles.option, id === environment && styles.optionChosen]}
    >
      <StyledText variant="MEDIUM" type="sm" color={id === environment ? colors.PRIMARY : colors.FOREGROUND}>
        {label}
      </StyledText>
    </Pressable>
  )
  return (
    <Modal transparent animationType="fade" visible={isOpen} onRequestClose={close} aria-label="Select Environment">
      <KeyboardAvoidingView behavior="padding" style={styles.backdrop}>
        <View style={styles.card}>
          <StyledText variant="SEMIBOLD" type="xl" color={colors.FOREGROUND} accessibilityRole="header">
            Select Environment
          </StyledText>
          {OFFERED_ENVIRONMENTS.map((id) => option(id, id.toUpperCase(), () => choose(id)))}
          {isUrlVisible && (
            <AppTextInput
              accessibilityLabel="URL"
              placeholder="https://inventory.example.com"
              value={typedUrl}
              onChangeText={setTypedUrl}
              onSubmitEditing={submitUrl}
              autoFocus
              keyboardType="url"
              autoCapitalize="none"
              autoCorrect={false}
              returnKeyType="go"
              clearable={false}
            />
          )}
          {option('', 'Close', close)}
        </View>
      </KeyboardAvoidingView>
    </Modal>
  )
}
