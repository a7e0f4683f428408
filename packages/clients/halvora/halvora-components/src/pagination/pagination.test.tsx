import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Pagination, ScrollPagination } from 'halvora-components';
import { Dimensions } from 'react-native';

const resize = (width: number) =>
  act(() => {
    const size = { width, height: 800, scale: 2, fontScale: 1 };
    Dimensions.set({ window: size, screen: size });
  });

it.each([
  [1024, 1, 10, '1 2 3 … 10 >'],
  [1024, 5, 10, '< 1 … 3 4 5 6 7 … 10 >'],
  [1024, 7, 10, '< 1 … 5 6 7 8 9 10 >'],
  [1024, 10, 10, '< 1 … 8 9 10'],
  [390, 3, 5, '< 1 2 3 4 5 >'],
  [390, 999, 2000, '< 1 … 998 999 1000 … 2000 >'],
  [390, 1500, 2000, '< 1 … 1499 1500 … 2000 >'],
  [390, 1, 1, ''],
])('in a window of %d points, shows page %d of %d as "%s"', (width, currentPage, pages, shown) => {
  resize(width);
  render(<Pagination pages={pages} count={pages} limit={1} currentPage={currentPage} onPaginate={jest.fn()} />);
  const names = screen.queryAllByText(/./).map(({ props }) => props.children);
  if (screen.queryByRole('button', { name: 'Back' })) names.unshift('<');
  if (screen.queryByRole('button', { name: 'Next' })) names.push('>');
  expect(names.join(' ')).toBe(shown);
});

it('reports the offset of a pressed page, and links to it', () => {
  const onPaginate = jest.fn();
  const links: string[] = [];
  const Link = ({ to, children }: { to: string; children: React.ReactNode }) => {
    links.push(to);
    return children;
  };
  render(<Pagination pages={3} count={60} limit={20} currentPage={1} onPaginate={onPaginate} LinkComponent={Link} />);
  fireEvent.press(screen.getByRole('button', { name: '3' }));
  expect(onPaginate).toHaveBeenCalledWith(40);
  expect(links).toContain('?offset=40');
});

it('requests the next page near the end of a list, at most once a second', () => {
  jest.useFakeTimers();
  const onPaginate = jest.fn();
  let scroll: (y: number) => void = () => undefined;
  const marker = (currentPage: number, disabled = false) => (
    <ScrollPagination
      pages={3}
      limit={20}
      currentPage={currentPage}
      disabled={disabled}
      onPaginate={onPaginate}
      registerScrollCallback={(handler) => {
        scroll = (y) =>
          handler({
            contentOffset: { x: 0, y },
            contentSize: { width: 390, height: 3000 },
            layoutMeasurement: { width: 390, height: 800 },
          });
      }}
    />
  );
  const { rerender } = render(marker(1));
  const scrollLater = (y: number, ms = 1001) => {
    jest.advanceTimersByTime(ms);
    scroll(y);
  };
  scroll(2000); // ignored, because mounting counts as a request, too
  scrollLater(1999);
  expect(onPaginate).not.toHaveBeenCalled();
  scroll(2000);
  scrollLater(2100, 900);
  expect(onPaginate.mock.calls).toEqual([[20]]);
  rerender(marker(2, true));
  scrollLater(2100);
  rerender(marker(2));
  scroll(2100);
  rerender(marker(3));
  scrollLater(2200);
  expect(onPaginate.mock.calls).toEqual([[20], [40]]);
});
