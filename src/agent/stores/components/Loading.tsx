export { Spinner as Loading } from '@/agent/core/components/Spinner';
