interface AddressParts {
  street: string;
  city: string;
  state: string;
  postal: string;
}

const piecesOf = (texts: string[]) => texts.map((text) => text.trim()).filter(Boolean);

export const joinAddress = ({ street, city, state, postal }: AddressParts, countryName: string) =>
  piecesOf([street, city, state, postal, countryName]).join(', ');

/**
 * The parts of an address that is given on one line. An address with more or fewer parts than usual stays
 * whole, as the street.
 */
export const splitAddress = (text: string, countryName: string): AddressParts => {
  const pieces = piecesOf(text.split(','));
  const country = countryName.trim().toLowerCase();
  if (country && pieces.length > 1 && pieces.at(-1)?.toLowerCase() === country) pieces.pop();
  const [street = '', city = '', third = '', fourth = ''] = pieces;
  if (pieces.length === 4) return { street, city, state: third, postal: fourth };
  if (pieces.length === 3) return { street, city, state: '', postal: third };
  return { street: text.trim(), city: '', state: '', postal: '' };
};
