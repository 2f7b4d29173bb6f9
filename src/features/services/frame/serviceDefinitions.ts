export { findAncillaryServiceDefinition } from '@/features/common/services/serviceDefinitions';
