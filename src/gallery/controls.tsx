import { type ComponentProps, type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useSharedValue, withTiming } from 'react-native-reanimated';

import { AppVersion } from '@/components/AppVersion';
import { BottomHandle } from '@/components/BottomHandle';
import { Button, type ButtonProps } from '@/components/Button';
import { Card } from '@/components/Card';
import { CardPaymentMethod } from '@/components/CardPaymentMethod';
import { Carousel } from '@/components/Carousel';
import { CheckBox, type CheckBoxProps } from '@/components/CheckBox';
import { CodeField } from '@/components/CodeField';
import { Component404 } from '@/components/Component404';
import { CreditCardIcon } from '@/components/CreditCardIcon';
import { Divider } from '@/components/Divider';
import { FullLoading } from '@/components/FullLoading';
import { Heading } from '@/components/Heading';
import { InformativeSheet } from '@/components/InformativeSheet';
import { LinkButton } from '@/components/LinkButton';
import { Loading } from '@/components/Loading';
import { LogoLoader } from '@/components/LogoLoader';
import { SearchBar } from '@/components/SearchBar';
import { SectionList } from '@/components/SectionList';
import { SkeletonLoader } from '@/components/SkeletonLoader';
import { Slider } from '@/components/Slider';
import { SmsIcon } from '@/components/SmsIcon';
import { Text } from '@/components/Text';
import { TextInput } from '@/components/TextInput/TextInput';
import { type TextInputProps } from '@/components/TextInput/types';
import { Toggle, type ToggleProps } from '@/components/Toggle';
import { ToolTip } from '@/components/ToolTip';
import { Touchable } from '@/components/Touchable';
import { UniversalIcon } from '@/components/UniversalIcon';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { Colors, type TextVariant, useTheme } from '@/theme';

import { type Section } from './section';

const Row = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16 }}>{children}</View>
);

const VARIANTS: TextVariant[] = [
  'LargeTitle',
  'Title2',
  'Title3',
  'Headline',
  'Body',
  'Callout',
  'CalloutBold',
  'Subhead',
  'SubheadBold',
  'Footnote',
  'Caption1',
  'Overline',
  'Caption2',
  'Caption2Bold',
];

const Texts = () => (
  <View>
    {VARIANTS.map((variant) => (
      <Text key={variant} predefined={variant}>{`${variant} · ¿Cuánto debo?`}</Text>
    ))}
    <Text predefined="Subhead">
      Al continuar aceptas los{' '}
      <Text predefined="link" onPress={() => {}}>
        términos y condiciones
      </Text>
      .
    </Text>
  </View>
);

const BUTTONS: ButtonProps[] = [
  { children: 'Pagar boleto' },
  { children: 'Pagar boleto', loading: true },
  { children: 'Pagar boleto', disabled: true },
  { children: 'Agregar tarjeta', type: 'inverse' },
  { children: 'Agregar tarjeta', type: 'inverse', disabled: true },
  { children: 'Ver recibo', type: 'secondary' },
  { children: 'Ver recibo', type: 'secondary', loading: true },
  { children: 'Olvidé mi código', type: 'link' },
];

const Buttons = () => (
  <>
    {BUTTONS.map((props, index) => (
      <Button key={index} {...props} />
    ))}
    <Row>
      <Button type="mini">Copiar</Button>
      <Button type="mini_inverse">Compartir</Button>
      <Button type="mini" loading style={{ width: 80 }}>
        Copiar
      </Button>
    </Row>
  </>
);

function Field({ start = '', ...props }: Partial<TextInputProps> & { start?: string }) {
  const [value, setValue] = useState(start);
  return <TextInput {...props} value={value} onChangeText={setValue} />;
}

const Fields = () => (
  <View style={{ gap: 20 }}>
    <Field title="Nombre" placeholder="Como aparece en tu identificación" required />
    <Field title="Correo electrónico" start="ana@correo.mx" left="email-outline" clearButtonCustom />
    <Field title="Código postal" start="0660" error errorMessage="Debe tener 5 dígitos." />
    <Field title="Teléfono" start="55 1234 5678" disabled footer="Para cambiarlo, escríbenos." />
    <Field
      title="Número de tarjeta"
      useMaskedInput
      type="custom"
      options={{ mask: '9999 - 9999 - 9999 - 9999' }}
      placeholder="0000 - 0000 - 0000 - 0000"
      keyboardType="number-pad"
      right="credit-card-outline"
    />
    <Field title="Monto" useMaskedInput type="money" options={{ unit: 'MXN ' }} start="25000" />
    <Field title="Comentarios" numberOfLines={3} placeholder="Cuéntanos" />
  </View>
);

function Codes() {
  const [code, setCode] = useState('12');
  return (
    <>
      <CodeField accessibilityLabel="Código" value={code} setValue={setCode} cellCount={4} />
      <CodeField accessibilityLabel="Boleto" value="40718" setValue={() => {}} cellCount={5} disabled />
    </>
  );
}

function Search() {
  const { mode } = useTheme();
  const [value, setValue] = useState('');
  const props = { value, onChange: setValue, onSearchClear: () => setValue(''), theme: mode };
  return (
    <View style={{ marginHorizontal: -20, gap: 12 }}>
      <SearchBar {...props} placeholder="Busca un país" />
      <SearchBar {...props} placeholder="Buscar" isLoading disabled hideCancelButton />
    </View>
  );
}

function Check({ start = false, ...props }: CheckBoxProps & { start?: boolean }) {
  const [checked, setChecked] = useState(start);
  return <CheckBox {...props} checked={checked} onChecked={setChecked} />;
}

function Switch({ start = false, ...props }: Partial<ToggleProps> & { start?: boolean }) {
  const [value, setValue] = useState(start);
  return <Toggle accessibilityLabel="Avisos" {...props} value={value} onToggle={setValue} />;
}

const Choices = () => (
  <View style={{ gap: 20 }}>
    <Check start>Usar como método predeterminado</Check>
    <Check>Acepto los términos y condiciones</Check>
    <Row>
      <Check bloqued>Fija</Check>
      <Check loading>Guardando</Check>
      <Check start disabled>
        Inactiva
      </Check>
    </Row>
    <Row>
      <Switch start />
      <Switch />
      <Switch start loading />
      <Switch loading />
      <Switch size={60} start />
    </Row>
    <Slider accessibilityLabel="Nivel" initialValue={2} />
  </View>
);

const Rows = () => (
  <>
    <LinkButton text="Datos de facturación" righChildren={<Text predefined="Subhead">XAXX010101000</Text>} />
    <LinkButton text="Sesiones activas" disabled />
    <Card>
      <Text predefined="Headline">Estacionamiento Antara</Text>
      <Text predefined="Subhead">Entraste a las 10:42</Text>
    </Card>
    <Divider />
    <AppVersion />
  </>
);

const BRANDS = ['visa', 'mastercard', 'amex', 'prepaid', 'generic'];

function Cards({ componentId }: { componentId: string }) {
  const [method, setMethod] = useState<PaymentMethod>();
  const props = { componentId, onChange: setMethod };
  return (
    <>
      <Row>
        {BRANDS.map((brand) => (
          <CreditCardIcon key={brand} card={brand} size={36} />
        ))}
      </Row>
      <View style={{ gap: 12, padding: 12, borderRadius: 12, backgroundColor: Colors.ZuvelBlack }}>
        <CardPaymentMethod {...props} card={{ id: '1', brand: 'visa', last4: '4242' }} />
        <CardPaymentMethod {...props} card={method?.extraData} />
      </View>
    </>
  );
}

const ICONS: ComponentProps<typeof UniversalIcon>[] = [
  { name: 'parking' },
  { family: 'Ionicons', name: 'card' },
  { family: 'Feather', name: 'truck' },
  { family: 'AntDesign', name: 'gift' },
  { family: 'FontAwesome5', name: 'car' },
  { family: 'Ionicons', name: 'no-such-icon' },
];

const Icons = () => (
  <Row>
    {ICONS.map((icon, index) => (
      <UniversalIcon key={index} size={28} {...icon} />
    ))}
    <SmsIcon size={28} color={Colors.DarkCyan} />
  </Row>
);

const Waiting = () => (
  <>
    <Row>
      <Loading size={20} />
      <Loading color={Colors.DarkCyan} otherColor={Colors.DarkCyanLighter} />
      <Loading size={64} color={Colors.DarkCyan} otherColor={Colors.DarkCyanLighter} />
    </Row>
    <SkeletonLoader>
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <View style={{ width: 56, height: 56, borderRadius: 12 }} />
        <View style={{ flex: 1, gap: 8, justifyContent: 'center' }}>
          <View style={{ height: 16, width: '70%', borderRadius: 4 }} />
          <View style={{ height: 12, width: '45%', borderRadius: 4 }} />
        </View>
      </View>
    </SkeletonLoader>
    <View style={{ height: 240 }}>
      <LogoLoader size={160}>
        <Text predefined="Subhead">Vinculando tu cuenta</Text>
      </LogoLoader>
    </View>
    <View style={{ height: 120 }}>
      <Text>Lo que hay debajo sigue a la vista.</Text>
      <FullLoading />
    </View>
  </>
);

function NotFound() {
  const { mode } = useTheme();
  return (
    <View style={{ height: 260 }}>
      <Component404 themeMode={mode} />
    </View>
  );
}

const STORES = ['Cafeterías', 'Cines', 'Deportes', 'Farmacias'].map((title) => ({
  title,
  key: title,
  data: [1, 2, 3].map((number) => ({ id: `${title} ${number}` })),
}));

const Lists = () => (
  <>
    <View style={{ height: 320 }}>
      <SectionList sections={STORES} headerStyle={{}} />
    </View>
    <Carousel
      data={['Uno', 'Dos', 'Tres']}
      itemWidth={280}
      margin={12}
      renderItem={(item) => (
        <Card style={{ width: 280, marginRight: 12, marginVertical: 4 }}>
          <Text>{item}</Text>
        </Card>
      )}
    />
  </>
);

function Sheets({ componentId }: { componentId: string }) {
  const fraction = useSharedValue(0);
  const handleIndex = useSharedValue(0);
  return (
    <>
      <ToolTip componentId={componentId} button={<Text predefined="link">¿Cómo funciona?</Text>}>
        {({ close }) => (
          <View style={{ padding: 20, gap: 16 }}>
            <Text predefined="Title3">Así funciona</Text>
            <Text>Comparte tu código y gana saldo cuando tus amigos lo usen.</Text>
            <Button onPress={close}>Entendido</Button>
          </View>
        )}
      </ToolTip>
      <Touchable
        accessibilityLabel="Mover la hoja"
        onPress={() => {
          handleIndex.value = withTiming((Math.round(handleIndex.value) + 1) % 3);
        }}
        style={{ padding: 8, backgroundColor: Colors.Polar }}
      >
        <BottomHandle animatedIndex={handleIndex} />
      </Touchable>
      <View style={{ height: 360, overflow: 'hidden', marginHorizontal: -20, padding: 20 }}>
        <Button
          type="secondary"
          onPress={() => {
            fraction.value = withTiming(0.35, { duration: 300 });
          }}
        >
          Elegir región
        </Button>
        <InformativeSheet animatedValue={fraction} maxTop={0.35}>
          <Heading>Elige tu región</Heading>
        </InformativeSheet>
      </View>
    </>
  );
}

export const controls: Section[] = [
  { title: 'Textos', Example: Texts },
  { title: 'Botones', Example: Buttons },
  { title: 'Campos de texto', Example: Fields },
  { title: 'Código', Example: Codes },
  { title: 'Búsqueda', Example: Search },
  { title: 'Casillas e interruptores', Example: Choices },
  { title: 'Renglones', Example: Rows },
  { title: 'Tarjetas', Example: Cards },
  { title: 'Íconos', Example: Icons },
  { title: 'Esperas', Example: Waiting },
  { title: 'No encontrado', Example: NotFound },
  { title: 'Listas', Example: Lists },
  { title: 'Hojas', Example: Sheets },
];
