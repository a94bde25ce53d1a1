import { getCurrentLocale } from '@/i18n';

export interface CountryEntry {
  /** In English. `countryName` has the one to show. */
  name: string;
  spanish: string;
  /** An emoji; empty for the one code that has none. */
  flag: string;
  /** Two letters. */
  code: string;
  /** With its plus sign. */
  dial_code: string;
}

/**
 * Code, dial code, English name, and the Spanish one if it differs.
 * Accounts are stored with these dial codes, so don't correct the odd ones.
 */
const TABLE = `
AF 93 Afghanistan | Afganistán
AX 358 Åland Islands | Islas Åland
AL 355 Albania
DZ 213 Algeria | Argelia
AS 1684 American Samoa | Samoa Americana
AD 376 Andorra
AO 244 Angola
AI 1264 Anguilla | Anguila
AQ 672 Antarctica | Antártida
AG 1268 Antigua and Barbuda | Antigua y Barbuda
AR 54 Argentina
AM 374 Armenia
AW 297 Aruba
AU 61 Australia
AT 43 Austria
AZ 994 Azerbaijan | Azerbaiyán
BS 1242 Bahamas
BH 973 Bahrain | Baréin
BD 880 Bangladesh | Bangladés
BB 1246 Barbados
BY 375 Belarus | Bielorrusia
BE 32 Belgium | Bélgica
BZ 501 Belize | Belice
BJ 229 Benin | Benín
BM 1441 Bermuda | Bermudas
BT 975 Bhutan | Bután
BO 591 Bolivia
BA 387 Bosnia and Herzegovina | Bosnia y Herzegovina
BW 267 Botswana | Botsuana
BV 47 Bouvet Island | Isla Bouvet
BR 55 Brazil | Brasil
IO 246 British Indian Ocean Territory | Territorio Británico del Océano Índico
BN 673 Brunei Darussalam | Brunéi
BG 359 Bulgaria
BF 226 Burkina Faso
BI 257 Burundi
KH 855 Cambodia | Camboya
CM 237 Cameroon | Camerún
CA 1 Canada | Canadá
CV 238 Cape Verde | Cabo Verde
KY 345 Cayman Islands | Islas Caimán
CF 236 Central African Republic | República Centroafricana
TD 235 Chad
CL 56 Chile
CN 86 China
CX 61 Christmas Island | Isla de Navidad
CC 61 Cocos (Keeling) Islands | Islas Cocos
CO 57 Colombia
KM 269 Comoros | Comoras
CG 242 Congo | República del Congo
CD 243 Congo, Democratic Republic of the | República Democrática del Congo
CK 682 Cook Islands | Islas Cook
CR 506 Costa Rica
CI 225 Cote d'Ivoire | Costa de Marfil
HR 385 Croatia | Croacia
CU 53 Cuba
CY 357 Cyprus | Chipre
CZ 420 Czech Republic | Chequia
DK 45 Denmark | Dinamarca
DJ 253 Djibouti | Yibuti
DM 1767 Dominica
DO 1849 Dominican Republic | República Dominicana
EC 593 Ecuador
EG 20 Egypt | Egipto
SV 503 El Salvador
GQ 240 Equatorial Guinea | Guinea Ecuatorial
ER 291 Eritrea
EE 372 Estonia
ET 251 Ethiopia | Etiopía
FK 500 Falkland Islands (Malvinas) | Islas Malvinas
FO 298 Faroe Islands | Islas Feroe
FJ 679 Fiji | Fiyi
FI 358 Finland | Finlandia
FR 33 France | Francia
GF 594 French Guiana | Guayana Francesa
PF 689 French Polynesia | Polinesia Francesa
TF 262 French Southern Territories | Territorios Australes Franceses
GA 241 Gabon | Gabón
GM 220 Gambia
GE 995 Georgia
DE 49 Germany | Alemania
GH 233 Ghana
GI 350 Gibraltar
GR 30 Greece | Grecia
GL 299 Greenland | Groenlandia
GD 1473 Grenada | Granada
GP 590 Guadeloupe | Guadalupe
GU 1671 Guam
GT 502 Guatemala
GG 44 Guernsey
GN 224 Guinea
GW 245 Guinea-Bissau | Guinea-Bisáu
GY 592 Guyana
HT 509 Haiti | Haití
HM 672 Heard Island and Mcdonald Islands | Islas Heard y McDonald
VA 379 Holy See (Vatican City State) | Ciudad del Vaticano
HN 504 Honduras
HK 852 Hong Kong
HU 36 Hungary | Hungría
IS 354 Iceland | Islandia
IN 91 India
ID 62 Indonesia
IR 98 Iran | Irán
IQ 964 Iraq | Irak
IE 353 Ireland | Irlanda
IM 44 Isle of Man | Isla de Man
IL 972 Israel
IT 39 Italy | Italia
JM 1876 Jamaica
JP 81 Japan | Japón
JE 44 Jersey
JO 962 Jordan | Jordania
KZ 7 Kazakhstan | Kazajistán
KE 254 Kenya | Kenia
KI 686 Kiribati
KP 850 Korea, North | Corea del Norte
KR 82 Korea, South | Corea del Sur
XK 383 Kosovo
KW 965 Kuwait
KG 996 Kyrgyzstan | Kirguistán
LA 856 Laos
LV 371 Latvia | Letonia
LB 961 Lebanon | Líbano
LS 266 Lesotho | Lesoto
LR 231 Liberia
LY 218 Libya | Libia
LI 423 Liechtenstein
LT 370 Lithuania | Lituania
LU 352 Luxembourg | Luxemburgo
MO 853 Macao
MK 389 Macedonia | Macedonia del Norte
MG 261 Madagascar
MW 265 Malawi | Malaui
MY 60 Malaysia | Malasia
MV 960 Maldives | Maldivas
ML 223 Mali
MT 356 Malta
MH 692 Marshall Islands | Islas Marshall
MQ 596 Martinique | Martinica
MR 222 Mauritania
MU 230 Mauritius | Mauricio
YT 262 Mayotte
MX 52 Mexico | México
FM 691 Micronesia
MD 373 Moldova | Moldavia
MC 377 Monaco | Mónaco
MN 976 Mongolia
ME 382 Montenegro
MS 1664 Montserrat
MA 212 Morocco | Marruecos
MZ 258 Mozambique
MM 95 Myanmar
NA 264 Namibia
NR 674 Nauru
NP 977 Nepal
NL 31 Netherlands | Países Bajos
AN 599 Netherlands Antilles | Antillas Neerlandesas
NC 687 New Caledonia | Nueva Caledonia
NZ 64 New Zealand | Nueva Zelanda
NI 505 Nicaragua
NE 227 Niger | Níger
NG 234 Nigeria
NU 683 Niue
NF 672 Norfolk Island | Isla Norfolk
MP 1670 Northern Mariana Islands | Islas Marianas del Norte
NO 47 Norway | Noruega
OM 968 Oman | Omán
PK 92 Pakistan | Pakistán
PW 680 Palau | Palaos
PS 970 Palestinian Territory, Occupied | Territorios Palestinos
PA 507 Panama | Panamá
PG 675 Papua New Guinea | Papúa Nueva Guinea
PY 595 Paraguay
PE 51 Peru | Perú
PH 63 Philippines | Filipinas
PN 64 Pitcairn | Islas Pitcairn
PL 48 Poland | Polonia
PT 351 Portugal
PR 1939 Puerto Rico
QA 974 Qatar | Catar
RO 40 Romania | Rumania
RU 7 Russia | Rusia
RW 250 Rwanda | Ruanda
RE 262 Reunion | Reunión
BL 590 Saint Barthelemy | San Bartolomé
SH 290 Saint Helena, Ascension and Tristan Da Cunha | Santa Elena
KN 1869 Saint Kitts and Nevis | San Cristóbal y Nieves
LC 1758 Saint Lucia | Santa Lucía
MF 590 Saint Martin | San Martín
PM 508 Saint Pierre and Miquelon | San Pedro y Miquelón
VC 1784 Saint Vincent and the Grenadines | San Vicente y las Granadinas
WS 685 Samoa
SM 378 San Marino
ST 239 Sao Tome and Principe | Santo Tomé y Príncipe
SA 966 Saudi Arabia | Arabia Saudita
SN 221 Senegal
RS 381 Serbia
SC 248 Seychelles
SL 232 Sierra Leone | Sierra Leona
SG 65 Singapore | Singapur
SK 421 Slovakia | Eslovaquia
SI 386 Slovenia | Eslovenia
SB 677 Solomon Islands | Islas Salomón
SO 252 Somalia
ZA 27 South Africa | Sudáfrica
SS 211 South Sudan | Sudán del Sur
GS 500 South Georgia and the South Sandwich Islands | Islas Georgia del Sur y Sándwich del Sur
ES 34 Spain | España
LK 94 Sri Lanka
SD 249 Sudan | Sudán
SR 597 Suriname | Surinam
SJ 47 Svalbard and Jan Mayen | Svalbard y Jan Mayen
SZ 268 Swaziland | Eswatini
SE 46 Sweden | Suecia
CH 41 Switzerland | Suiza
SY 963 Syria | Siria
TW 886 Taiwan | Taiwán
TJ 992 Tajikistan | Tayikistán
TZ 255 Tanzania
TH 66 Thailand | Tailandia
TL 670 Timor-Leste | Timor Oriental
TG 228 Togo
TK 690 Tokelau
TO 676 Tonga
TT 1868 Trinidad and Tobago | Trinidad y Tobago
TN 216 Tunisia | Túnez
TR 90 Turkey | Turquía
TM 993 Turkmenistan | Turkmenistán
TC 1649 Turks and Caicos Islands | Islas Turcas y Caicos
TV 688 Tuvalu
UG 256 Uganda
UA 380 Ukraine | Ucrania
AE 971 United Arab Emirates | Emiratos Árabes Unidos
GB 44 United Kingdom | Reino Unido
US 1 United States | Estados Unidos
UY 598 Uruguay
UZ 998 Uzbekistan | Uzbekistán
VU 678 Vanuatu
VE 58 Venezuela
VN 84 Vietnam
VG 1284 Virgin Islands, British | Islas Vírgenes Británicas
VI 1340 Virgin Islands, U.S. | Islas Vírgenes de Estados Unidos
WF 681 Wallis and Futuna | Wallis y Futuna
YE 967 Yemen
ZM 260 Zambia
ZW 263 Zimbabwe | Zimbabue`;

/** Two regional indicator letters make a flag. */
const flagOf = (code: string) =>
  String.fromCodePoint(...Array.from(code, (letter) => 0x1f1e6 + letter.charCodeAt(0) - 65));

export const countryList: readonly CountryEntry[] = TABLE.trim()
  .split('\n')
  .map((line) => {
    const [code = '', dial = ''] = line.split(' ', 2);
    const [name = '', spanish = name] = line.slice(code.length + dial.length + 2).split(' | ');
    return { name, spanish, flag: code === 'AN' ? '' : flagOf(code), code, dial_code: `+${dial}` };
  });

export const countryName = ({ name, spanish }: CountryEntry) =>
  getCurrentLocale() === 'es' ? spanish : name;
