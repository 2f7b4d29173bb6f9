import { expect, test } from 'vitest';
import { setVisibleModal } from './actions';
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
