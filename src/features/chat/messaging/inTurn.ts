/** For the changes of a switch: each request waits for the last one, as two at once could arrive in the wrong order. */
export function inTurn(): <Reply>(send: () => Promise<Reply>) => Promise<Reply> {
  let latest: Promise<unknown> = Promise.resolve();
  return (send) => {
    const sent = latest.then(send);
    latest = sent.catch(() => {});
    return sent;
  };
}
