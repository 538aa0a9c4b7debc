export { Field, type HelpTone } from '@/agent/core/components/Field';
