export interface Currency {
  code: string;
  description: string;
  format: string;
}

export const currencies: readonly Currency[] = [
  { code: 'USD', description: 'US Dollar', format: '#,##0.00 $' },
  { code: 'VND', description: 'Vietnamese Dong', format: '#,##0 ₫' },
  { code: 'EUR', description: 'Euro', format: '#,##0.00 €' },
  { code: 'SGD', description: 'Singapore Dollar', format: '#,##0.00 S$' },
  { code: 'JPY', description: 'Japanese Yen', format: '#,##0 ¥' },
  { code: 'THB', description: 'Thai Baht', format: '#,##0.00 ฿' },
  { code: 'AUD', description: 'Australian Dollar', format: '#,##0.00 A$' },
];
