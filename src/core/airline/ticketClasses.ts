import type { TicketClass } from './parameters';

export interface OfferedTicketClass extends Omit<TicketClass, 'param_key_link_detail'> {
  /** Key of the parameter with the link to the fare's details. */
  keyParam?: string;
}

/** The fare families on offer. Start-up fills the list, and again after each change of the parameters. */
export const tickedClass: OfferedTicketClass[] = [];
