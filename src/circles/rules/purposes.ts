/** What the pot of a new circle can be for, each with the icon and the words that stand for its emoji. */
export const PURPOSES = [
  { emoji: '🏖️', icon: 'sunny', label: 'Beach with umbrella' },
  { emoji: '✈️', icon: 'airplane', label: 'Aeroplane' },
  { emoji: '🎓', icon: 'school', label: 'Graduation cap' },
  { emoji: '🏠', icon: 'home', label: 'House' },
  { emoji: '🎂', icon: 'gift', label: 'Birthday cake' },
  { emoji: '📱', icon: 'phone-portrait', label: 'Mobile phone' },
  { emoji: '🚗', icon: 'car-sport', label: 'Car' },
  { emoji: '💍', icon: 'diamond', label: 'Ring' },
  { emoji: '🎮', icon: 'game-controller', label: 'Video game' },
  { emoji: '👟', icon: 'walk', label: 'Athletic shoe' },
  { emoji: '🍔', icon: 'fast-food', label: 'Hamburger' },
  { emoji: '💰', icon: 'cash', label: 'Money bag' },
] as const;

export const purposeOf = (emoji: string) => PURPOSES.find((purpose) => purpose.emoji === emoji);
