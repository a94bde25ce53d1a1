import { loadCatalogue } from './catalogues';

// What start-up does before the first text is drawn.
beforeAll(() => loadCatalogue('es'));
