/*
 * Answers with the states of a country as JSON, looked up in a fixed table by the `country` query.
 */
import { Hono } from 'hono';

const STATES: Record<string, string | undefined> = {
  'United States': 'California, Florida, Illinois, New York, Oregon, Texas, Washington',
  'United Kingdom': 'England, Northern Ireland, Scotland, Wales',
  Canada: 'Alberta, British Columbia, Manitoba, Nova Scotia, Ontario, Quebec, Saskatchewan',
  France: 'Bretagne, Corse, Grand Est, Normandie, Occitanie, Île-de-France',
  Germany: 'Bavaria, Berlin, Hamburg, Hesse, Lower Saxony, Saxony',
  Ghana: 'Ashanti, Central, Eastern, Greater Accra, Northern, Volta, Western',
  Kenya: 'Kisumu, Machakos, Mombasa, Nairobi, Nakuru',
  Netherlands: 'Drenthe, Friesland, Groningen, Limburg, North Holland, South Holland, Utrecht, Zeeland',
  Nigeria: 'Abuja Federal Capital Territory, Enugu, Kano, Lagos, Ogun, Oyo, Rivers',
  'South Africa': 'Eastern Cape, Free State, Gauteng, KwaZulu-Natal, Limpopo, Western Cape',
  Monaco: '',
};

const ANYWHERE = 'Central, Eastern, Northern, Southern, Western';

/** Stands in for the public service that knows the states of each country. */
export const states = new Hono().get('/countries/states/q', (c) => {
  const name = c.req.query('country') ?? '';
  // A country that the table lacks, or a call without `country`, gets the five general regions of
  // `ANYWHERE`. Splitting an empty text yields one empty piece, which `filter(Boolean)` drops, so
  // an entry without states answers with an empty list and not with a nameless state.
  const found = (STATES[name] ?? ANYWHERE).split(', ').filter(Boolean);
  return c.json({ error: false, data: { name, states: found.map((state) => ({ name: state })) } });
});
