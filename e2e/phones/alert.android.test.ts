import { alert } from '@/platform/alert';

let mockPressBack = () => undefined as unknown;
jest.mock('react-native/Libraries/NativeModules/specs/NativeDialogManagerAndroid', () => ({
  __esModule: true,
  default: {
    getConstants: () => ({ buttonClicked: 'buttonClicked', dismissed: 'dismissed' }),
    showAlert(options: { cancelable: boolean }, _fail: unknown, answer: (action: string) => void) {
      mockPressBack = () => options.cancelable && answer('dismissed');
    },
  },
}));

test("Back answers Android's alert as its cancel button does", () => {
  const cancel = jest.fn();
  alert('Cerrar sesión', '', [{ text: 'Continuar' }, { text: 'Cancelar', style: 'cancel', onPress: cancel }]);
  mockPressBack();
  expect(cancel).toHaveBeenCalledTimes(1);
});
