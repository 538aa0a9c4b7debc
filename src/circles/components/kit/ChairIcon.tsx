import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';

interface ChairIconProps {
  size: number;
  color: string;
}

/** A chair that nobody sits on yet. */
export const ChairIcon = (look: ChairIconProps) => (
  <MaterialCommunityIcons aria-hidden name="sofa-single-outline" {...look} />
);
