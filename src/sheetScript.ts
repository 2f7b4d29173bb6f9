// What the sheets of home and of a search hold, as one script: nobody sees it before the first of them opens.

export { FlightDateCalendar } from '@/features/common/calendar/FlightDateCalendar';
export { CurrencyList } from '@/features/common/searchFields/CurrencyList';
export { CabinClassList } from '@/features/search/form/CabinClassList';
export { PassengerTypeCounters } from '@/features/search/form/PassengerTypeCounters';
export { ListChoose } from '@/ui/fields/ListChoose';
