import { expect, test } from 'vitest';
import { setVisibleModal } from '@/core/rootActions';
import { clear_token } from '../sharedActions';
import { modalReducer } from './reducer';

test('a request has usual buttons and icon, and nothing of the one before', () => {
  const first = modalReducer(
    undefined,
    setVisibleModal({ status: true, title: 'First', isShowBtnLeft: false }),
  );
  expect(first.modal).toMatchObject({ isShowBtnLeft: false, isShowBtnRight: true });

  const { modal } = modalReducer(first, setVisibleModal({ status: true, content: 'Second' }));
  expect(modal).toMatchObject({ icon: 'exclamation-solid', isShowBtnLeft: true, isHTML: false });
  expect(modal).not.toHaveProperty('title');
});

const after = (...actions: Parameters<typeof modalReducer>[1][]) =>
  actions.reduce(modalReducer, modalReducer(undefined, { type: '' }));
const close = setVisibleModal({ status: false });

test('why somebody was logged out is read before anything else that is said then', () => {
  const reason = setVisibleModal({ status: true, title: 'Logged out', comesFirst: true });
  const [one, two] = ['One', 'Two'].map((title) => setVisibleModal({ status: true, title }));
  const shown = [[], [close], [close, close], [close, close, close]].map(
    (closings) => after(reason, one as typeof reason, two as typeof reason, ...closings).modal,
  );
  expect(shown.map(({ status, title }) => status && title)).toEqual(['Logged out', 'One', 'Two', false]);
});

test('a question ends with the session of whoever was asked; what was told can still be read', () => {
  const told = setVisibleModal({ status: true, title: 'Paid' });
  const question = setVisibleModal({ status: true, title: 'Delete?', actionRight: () => undefined });
  expect(after(told, clear_token()).modal).toMatchObject({ status: true, title: 'Paid' });
  expect(after(question, clear_token()).modal.status).toBe(false);
});
