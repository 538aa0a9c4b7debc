export { Chips } from '@/agent/core/components/Chips';
