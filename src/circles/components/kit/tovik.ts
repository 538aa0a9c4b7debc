/** The circles' own colours; they are dark, unlike the rest of the app. */
export const tovik = {
  ink: '#1B1C2E',
  ink2: '#0F1022',
  panel: '#3A3C5E',
  orange: '#F79237',
  gold: '#F5B841',
  green: '#22B07D',
  red: '#E5484D',
  snap: '#FFFC00',
  text: '#F2F2F8',
  mute: '#B8B9CC',
  dim: '#7E7F99',
  line: '#2A2B45',
  /** The least height of what is tapped. */
  tapMin: 44,
} as const;

export const reliabilityTone = (score: number) => {
  if (score >= 90) return tovik.green;
  return score >= 70 ? tovik.gold : tovik.red;
};

/** A disc of this diameter. */
export const round = (diameter: number) =>
  ({
    alignItems: 'center',
    justifyContent: 'center',
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
  }) as const;
