// What web views of some years ago lack: those of Chromium 80 and iOS 15.1 are the oldest that open these pages.
if (!Element.prototype.replaceChildren) {
  Element.prototype.replaceChildren = function (...children) {
    this.textContent = '';
    this.append(...children);
  };
}
if (!Array.prototype.at) {
  Array.prototype.at = function (place) {
    return this[place < 0 ? this.length + place : place];
  };
}
