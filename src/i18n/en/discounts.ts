import { type SameMembers } from '../catalogues';
import { type discounts as es } from '../es/discounts';

export const discounts = {
  discounts: {
    title: 'Coupons and discounts',
    selectTitle: 'Choose discount',
    availableTitle: 'Available discounts',
    noExpiration: 'No expiration date.',
    unavailableDiscount: 'Paused coupon',
    addTitle: 'Enter coupon code',
    addButton: { closed: 'Enter coupon', open: 'Save coupon' },
    noDiscounts: { description: 'You currently have no available discounts.' },
    discountSheet: {
      days: 'Only aplicable on {{days}}.',
      parkings: 'Only aplicable in {{parkings}}.',
      expiration: 'Expires {{exp}}.',
      restrictionsLabel: 'Restrictions',
      useButton: { save: 'Save discount', apply: 'Apply {{discount}}' },
      validationLegend:
        'Once this discount has been applied, you will not be able to select another type of discount or coupon',
      snackbarMessage: { save: 'Discount added' },
      schedule: {
        scheduleDay: '{{from}} to {{to}}',
        scheduleAllDayAvailable: 'All day',
        onSchedulePreffix: ' for ',
        outSchedulePreffix: ' on ',
        parkingLegend: '{{preffix}}{{parkings}}',
        legend: 'Exclusive discount{{parkings}} only during these times:',
        outOfScheduleTitle: 'Discount {{discount}} does not apply at this time',
      },
    },
  },
  addDiscount: {
    error: 'Something went wrong, please try again.',
    errCode: {
      DISCOUNT_NOT_FOUND: 'Oops! The coupon you entered is invalid or misspelled. Please try again.',
    },
    snackbarErr: { DISCOUNT_NOT_FOUND: '¡Oops! The coupon you entered is invalid. Please try again.' },
  },
  parkingDirectory: {
    title: 'Stores',
    searchPlaceholder: 'Search store',
    promotionsAvailable: 'Promotions available',
    unavailableLegend: 'Not available at the moment',
    noLocalsFoundFilter: 'We didnt find stores that match "{{searchTerm}}"',
    carousel: { title: 'Directory', noStores: 'This parking lot has no directory currently.' },
    filterSheet: {
      title: 'Filter by',
      showOnlyWithProm: 'Show only stores with promotions',
      categories: 'Categories',
      allCategory: 'All',
      applyButton: 'Apply filters',
      clearButton: 'Clear filters',
      allCategoriesSelected: 'You selected all available categories',
    },
  },
  parkingDirectoryStore: {
    onlyPrime: 'Only for Prime members',
    promotions: 'Promotions',
    otherPromotions: 'Other promotions',
    noPromotions: 'This store currently does not have any promotions',
    notFound: "We couldn't find this store.",
    floor: 'Floor',
    location: 'Location',
    singlePromotion: '1 promotion available',
    multiplePromotions: '{{promos}} promotions available',
  },
  promotionsList: {
    open: 'See promotion',
    title: 'Promotions',
    noPromotions: 'This parking lot has no available promotions currently.',
    carousel: {
      title: 'Promotions',
      noPromotions: 'This parking lot has no available promotions currently.',
    },
    filters: { all: 'All', prime: 'Prime members', parking: 'From the plaza' },
  },
  promotionView: {
    notFound: 'This promotion is no longer available.',
    local: 'Location {{local}}',
    floor: 'Floor {{floor}}',
    contactLocal: 'Contact Store',
    onlyPrime: 'Available for Prime users',
    onlyPrimeElite: 'Available for Prime Elite users',
    primeSubscribeButton: 'Subscribe to Zuvel Prime',
    imgNotFound: 'Image not available',
  },
} satisfies SameMembers<typeof es>;
