import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { DialogCard } from '@/components/DialogCard';
import { DiscountRow } from '@/components/DiscountRow';
import { DropDownPicker, type DropDownPickerProps } from '@/components/DropDownPicker/DropDownPicker';
import { ErrorRetry } from '@/components/ErrorRetry';
import { Footer } from '@/components/Footer';
import {
  BACK_BUTTON,
  CardRow,
  CollapsableHeaderScreen,
  HELP_BUTTON,
  ScreenHeader,
  ScreenHeader2,
  ScrollableHeader,
  ShutDown,
} from '@/components/headers';
import { ParkingRow } from '@/components/ParkingRow';
import { PayPanel } from '@/components/PayPanel';
import { Rate } from '@/components/Rate';
import { Shade } from '@/components/Shade';
import { Text } from '@/components/Text';
import { type FullSheetOptions, type SheetContentProps, useFullSheet } from '@/components/useFullSheet';
import { type MessageType, showMessage, showSnackBar, type SnackBarType } from '@/core/feedback';
import { Colors } from '@/theme';

import { type Section } from './section';

const here = { lat: 19.4326, lng: -99.1332 };
const parking = { name: 'Plaza Satélite', online: true, location: { lat: 19.4406, lng: -99.1332 } };
const PARKINGS = [
  parking,
  { ...parking, name: 'Estacionamiento Centro Histórico Norte', hasIntermittence: true },
  { ...parking, name: 'Antara', online: false },
  { ...parking, name: 'Mítikah', ghost: true },
];

function Headers({ componentId }: { componentId: string }) {
  const stay = { componentId, popCB: () => {}, help: () => {} };
  return (
    <View style={{ marginHorizontal: -20 }}>
      <ScreenHeader {...stay}>Mis tarjetas</ScreenHeader>
      <ScreenHeader {...stay} closeIcon="close">
        Recarga automática de tu billetera
      </ScreenHeader>
      <ScreenHeader2 {...stay}>Métodos de pago</ScreenHeader2>
    </View>
  );
}

const Filler = () => Array.from({ length: 30 }, (_, line) => <Text key={line}>{`Renglón ${line + 1}`}</Text>);

const Plans = ({ componentId }: { componentId: string }) => (
  <View style={styles.screen}>
    <ScrollableHeader componentId={componentId} header="Elige tu plan Prime" secondaryHeader="Prime">
      <Filler />
    </ScrollableHeader>
  </View>
);

const Directory = () => (
  <View style={styles.screen}>
    <CollapsableHeaderScreen
      NAVIGATOR={() => <Text predefined="Headline">Directorio</Text>}
      HEADER={() => <View style={styles.banner} />}
      COLLAPSIBLE={() => <Text predefined="Subhead">Todas las tiendas</Text>}
      HEADER_HEIGHT={132}
    >
      <Filler />
    </CollapsableHeaderScreen>
  </View>
);

function Cards() {
  const [picked, setPicked] = useState('4242');
  return ['4242', '0005'].map((last4) => (
    <CardRow
      key={last4}
      card={{ brand: last4 === '4242' ? 'visa' : 'mastercard', last4, selected: last4 === '4242' }}
      selected={picked === last4}
      onPress={() => setPicked(last4)}
    />
  ));
}

const Buttons = ({ componentId }: { componentId: string }) => (
  <View style={{ flexDirection: 'row', gap: 24, alignItems: 'center' }}>
    <BACK_BUTTON />
    <BACK_BUTTON inverse />
    <BACK_BUTTON closeIcon="close" size={24} />
    <HELP_BUTTON componentId={componentId} />
  </View>
);

function Options(props: Partial<DropDownPickerProps<string>>) {
  const [selected, setSelected] = useState(props.selected);
  return (
    <DropDownPicker
      options={['IAVE', 'CPFI', 'IMDM'].map((value) => ({ label: value, value }))}
      placeholder="Elige un prefijo"
      title="Prefijo"
      {...props}
      selected={selected}
      onSelect={setSelected}
    />
  );
}

const Pickers = ({ componentId }: { componentId: string }) => (
  <View style={{ gap: 20 }}>
    <Options componentId={componentId} />
    <Options mode="dropdown" selected="CPFI" required />
    <Options mode="dropdown" error />
    <Options disabled selected="IAVE" />
  </View>
);

function SheetContent({ close }: SheetContentProps) {
  return (
    <View style={{ padding: 20, gap: 16 }}>
      <Text predefined="Title3">Tu boleto está listo</Text>
      <Text>Tienes 15 minutos para salir del estacionamiento.</Text>
      <Button onPress={close}>Entendido</Button>
    </View>
  );
}

function SheetButton({ label, ...options }: { label: string } & Partial<FullSheetOptions>) {
  const { showSheet } = useFullSheet({ component: SheetContent, ...options });
  return (
    <Button type="inverse" onPress={showSheet}>
      {label}
    </Button>
  );
}

const Sheets = () => (
  <View style={{ gap: 12 }}>
    <SheetButton label="Hoja a la medida" />
    <SheetButton label="Hoja al 70 %" snapPoints={['70%']} />
    <SheetButton label="Hoja fija" renderAsModal />
  </View>
);

const SNACK_BARS: SnackBarType[] = ['success', 'warning', 'error', 'info'];
const MESSAGES: MessageType[] = ['success', 'info', 'warning', 'danger', 'default'];

const Messages = () => (
  <View style={{ gap: 12 }}>
    {SNACK_BARS.map((type) => (
      <Button
        key={type}
        type="secondary"
        onPress={() =>
          showSnackBar({ type, title: 'Recarga', legend: 'Tu saldo ya cambió.', hideCloseButton: false })
        }
      >
        {`Snack bar ${type}`}
      </Button>
    ))}
    {MESSAGES.map((type) => (
      <Button
        key={type}
        type="secondary"
        onPress={() => showMessage({ type, message: 'No pudimos guardar el cambio.', icon: 'auto' })}
      >
        {`Mensaje ${type}`}
      </Button>
    ))}
  </View>
);

const Parkings = () => (
  <View style={{ gap: 12 }}>
    {PARKINGS.map((item, index) => (
      <ParkingRow key={item.name} parking={item} index={index} location={here} selected={!index} />
    ))}
    {PARKINGS.map((item, index) => (
      <ParkingRow key={item.name} parking={item} index={index} location={here} predefined="secondary" />
    ))}
  </View>
);

const coupon = { discountType: 'COUPON', name: '2 horas gratis', metadata: { id: '1' } };

const Discounts = ({ componentId }: { componentId: string }) => {
  const cart = { componentId, orderId: '1' };
  return (
    <View style={{ gap: 12 }}>
      <DiscountRow {...cart} renderAs="COUPON" />
      <DiscountRow {...cart} renderAs="COUPON" discount={coupon} canChange={false} />
      <DiscountRow {...cart} renderAs="VALIDATION" canUse={false} showLegend />
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <DiscountRow {...cart} renderAs="COUPON" renderAsCard style={styles.half} />
        <DiscountRow {...cart} renderAs="VALIDATION" renderAsCard style={styles.half} />
      </View>
    </View>
  );
};

const Dialog = () => (
  <View style={styles.window}>
    <Shade />
    <DialogCard label="Diálogo">
      <Text predefined="Title3">¿Salir sin pagar?</Text>
    </DialogCard>
  </View>
);

const Feet = () => (
  <View style={{ marginHorizontal: -20, gap: 24 }}>
    <View>
      <View style={styles.lines}>
        <Filler />
      </View>
      <Footer>
        <Button>Continuar</Button>
      </Footer>
    </View>
    <PayPanel>
      <Button>Pagar $35.00</Button>
    </PayPanel>
  </View>
);

export const surfaces: Section[] = [
  { title: 'Encabezados', Example: Headers },
  { title: 'Título que pasa a la barra', Example: Plans },
  { title: 'Encabezado que se encoge', Example: Directory },
  { title: 'Tarjetas guardadas', Example: Cards },
  { title: 'Volver, cerrar, ayuda', Example: Buttons },
  { title: 'Selectores', Example: Pickers },
  { title: 'Hojas', Example: Sheets },
  { title: 'Diálogo', Example: Dialog },
  { title: 'Pie de pantalla', Example: Feet },
  { title: 'Mensajes', Example: Messages },
  { title: 'Estacionamientos', Example: Parkings },
  { title: 'Descuentos de un boleto', Example: Discounts },
  {
    title: 'Calificación',
    Example: ({ componentId }) => <Rate componentId={componentId} transaction={{ id: '1', rate: null }} />,
  },
  { title: 'No se pudo cargar', Example: () => <ErrorRetry retry={() => {}} /> },
  { title: 'Fuera de servicio', Example: () => <ShutDown /> },
];

const styles = StyleSheet.create({
  screen: { height: 320 },
  half: { flex: 1 },
  window: { height: 200 },
  lines: { height: 120, paddingHorizontal: 20, overflow: 'hidden' },
  banner: { flex: 1, borderRadius: 8, backgroundColor: Colors.DarkCyanLighter },
});
