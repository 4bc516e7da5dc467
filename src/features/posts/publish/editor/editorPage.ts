/** A local picture, for a page that can't read the app's files. */
export interface PictureFile {
  /**
   * The picture's name in the stored html, compared letter by letter. On "set", each image whose
   * src equals it gets a short blob address made from the data, while the uri moves to a data-uri
   * attribute; "picture" inserts its image in the same form. Before html leaves the page, a copy
   * of the text gets the uri back as src, so blob addresses, which end with the page, aren't
   * reported for these images. Without data, "set" leaves the image as it is and "picture" uses
   * the uri itself as src.
   */
  uri: string;
  /** The picture as a `data:` URL. */
  data?: string;
}

/** Commands from the app to the editor's page. */
export type EditorOrder =
  | { do: 'set'; html: string; files: readonly PictureFile[] }
  | { do: 'insert'; html: string }
  | { do: 'format'; name: Format; value?: string }
  | ({ do: 'picture'; height: string } & PictureFile)
  | { do: 'focus' | 'blur' | 'unlink' };
/**
 * The names are execCommand's own, and the page passes them on unchanged, so they can't be renamed
 * freely. A "state" event lists bold, underline, justifyCenter and justifyRight as the browser
 * reports them, adds fontSize if the size is '5', and adds justifyLeft if neither other alignment
 * is on. Large, bold, centred text thus gives bold, justifyCenter, fontSize. The colour is never
 * listed. With only a cursor and no selection, a chosen format is remembered and applied again
 * when the cursor moves, until something is typed; a colour stays beyond that.
 */
export type Format = 'bold' | 'underline' | 'justifyLeft' | 'justifyCenter' | 'justifyRight' | 'fontSize' | 'foreColor';

/** Events from the editor's page to the app. */
export type EditorEvent =
  /** With "tooLong", a text that was pasted didn't fit. */
  | { event: 'ready' | 'focus' | 'blur' | 'tooLong' }
  | { event: 'change'; html: string; length: number; pictures: number }
  /** The formatting at the cursor. */
  | { event: 'state'; on: readonly Format[] };

/**
 * Both values are written into the page's script, so they are fixed for as long as that page
 * lives. The script reports "ready" as its last step, when its listeners exist; an order sent
 * earlier would be lost. Typing reaches the app through the input event, but setting innerHTML or
 * replacing nodes doesn't fire one, so "set" and "unlink" call changed() themselves. A paste that
 * inserts html does the reverse: it ignores input events while it runs and reports once at the
 * end, which spares a full copy of the text for each step.
 */
interface PageOptions {
  /**
   * Stored in data-hint, from which the style sheet draws it, and used as the field's aria-label.
   * It isn't part of the text, so it is neither counted nor reported. The "empty" class is needed
   * beside the :empty selector because an emptied editor often keeps a line break or an empty div.
   * The class is set only without both letters and pictures, so a text that consists of one
   * picture shows no hint. As the hint ignores the pointer, a press on it reaches the text below.
   */
  placeholder: string;
  /**
   * Counted on the trimmed innerText. Each text that fits is kept as "accepted"; a longer one is
   * replaced by it, and the cursor is found by counting from the end. With a maximum of 10 and
   * "abcdefghij", an X typed after "c" leaves 7 letters behind the cursor, so it returns to 10 - 7
   * = 3. While a word is being composed nothing is taken back; that waits for compositionend. A
   * paste is checked beforehand: with 8 letters, 3 of them selected, 10 - 8 + 3 = 5 are free, and
   * 6 are refused with "tooLong".
   */
  longest: number;
}
/**
 * Makes a text into a literal for the page's script. JSON.stringify escapes quotes, backslashes
 * and line breaks, but not the less-than sign, and a closing script tag inside a string would end
 * the script element, because the HTML parser doesn't know about JavaScript strings. The sign is
 * therefore written as a Unicode escape, which the script reads as the same character, so the hint
 * looks unchanged. The page below is itself a template literal, which uses up one level of
 * backslashes: its regular expressions and line breaks need two of them to arrive with one.
 */
const quoted = (text: string): string => JSON.stringify(text).replaceAll('<', '\\u003c');

/**
 * The editor's page, which runs in a sandboxed frame or the phone's web view and exchanges messages with the app. Text
 * beyond the maximum length is removed again.
 */
export const editorPage = ({ placeholder, longest }: PageOptions): string => `<!doctype html>
<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1">
<style>
  html, body { margin: 0; background: #fff }
  /* A press anywhere below the text also starts writing. */
  #text { box-sizing: border-box; min-height: 100vh; padding: 8px 16px 40px; outline: none; font: 16px/26px -apple-system, 'Segoe UI', Roboto, sans-serif; color: #2e2e40; overflow-wrap: break-word; overflow-wrap: anywhere; text-align: left }
  /* Arabic and Hebrew paragraphs run from the right, as for their readers. */
  #text, #text div { unicode-bidi: plaintext }
  #text:empty::before, #text.empty::before { content: attr(data-hint); position: absolute; left: 16px; right: 16px; color: #6e6e86; pointer-events: none }
  font[size="5"] { font-size: 20px; line-height: 30px }
  img { display: block; max-width: 100%; height: auto !important; max-height: 2000vw; object-fit: contain; margin: 8px auto; border-radius: 10px }
  img.split_line { border-radius: 0 }
  a { color: #7f76e2 }
</style>
<div id="text" contenteditable="true" role="textbox" aria-multiline="true"></div>
<script>
(function () {
  var STYLES = ['bold', 'underline', 'fontSize', 'foreColor'];
  var SIZES = { normal: '3', large: '5' };
  // The text is aligned to the left without them.
  var ALIGNMENTS = ['justifyCenter', 'justifyRight'];
  var text = document.getElementById('text');
  var accepted = '';
  var caret;
  // The formatting of the next text, by command. A colour stays chosen, the rest only until the user has typed something.
  var chosen = {};
  text.dataset.hint = ${quoted(placeholder)};
  text.setAttribute('aria-label', ${quoted(placeholder)});
  document.execCommand('defaultParagraphSeparator', false, 'div');

  function tell(message) {
    var json = JSON.stringify(message);
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(json);
    else parent.postMessage(json, '*');
  }
  // A separate document for parsing, in which nothing is loaded: this page may not load the app's files.
  var desk = document.implementation.createHTMLDocument('');
  function written() {
    var copy = desk.importNode(text, true);
    copy.querySelectorAll('img[data-uri]').forEach(function (image) {
      image.setAttribute('src', image.dataset.uri);
      image.removeAttribute('data-uri');
    });
    return copy.innerHTML;
  }
  // Takes back what is too much. The cursor stays where it was: the text behind it is the same as before.
  function takeBack() {
    var behind = document.createRange();
    behind.selectNodeContents(text);
    var selection = getSelection();
    if (text.contains(selection.focusNode)) behind.setStart(selection.focusNode, selection.focusOffset);
    var left = behind.toString().length;
    text.innerHTML = accepted;
    var walker = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
    while (walker.nextNode());
    while (left > walker.currentNode.length) {
      left -= walker.currentNode.length;
      if (!walker.previousNode()) break;
    }
    selection.collapse(walker.currentNode, Math.max(0, (walker.currentNode.length || 0) - left));
  }
  // The letters of a word that is still composed, as in pinyin, become fewer signs, and are never what is taken back to.
  function changed(isComposing) {
    var length = text.innerText.trim().length;
    if (!isComposing) {
      if (length <= ${longest}) accepted = text.innerHTML;
      else takeBack();
    }
    var pictures = text.querySelectorAll('img').length;
    text.classList.toggle('empty', !length && !pictures);
    tell({ event: 'change', html: written(), length: length, pictures: pictures });
  }
  function remember() {
    var selection = getSelection();
    if (!selection.rangeCount || !text.contains(selection.anchorNode)) return;
    caret = selection.getRangeAt(0);
  }
  function isOn(name) { return document.queryCommandState(name); }
  function styleNow(name) {
    var value = document.queryCommandValue(name);
    if (name !== 'fontSize') return value;
    // The browser derives the value from the height of the text, which the styles above set.
    return value > SIZES.normal ? SIZES.large : SIZES.normal;
  }
  // Moving the cursor makes the browser forget the formatting of the next text.
  function restyle() {
    if (!getSelection().isCollapsed || document.activeElement !== text) return;
    Object.keys(chosen).forEach(function (name) {
      if (styleNow(name) !== chosen[name]) document.execCommand(name, false, chosen[name]);
    });
  }
  // Alignment and insertions make the browser forget the formatting for the next text.
  function keepStyles(act) {
    var styles = STYLES.map(styleNow);
    act();
    STYLES.forEach(function (name, at) {
      if (styleNow(name) !== styles[at]) chosen[name] = styles[at];
    });
    restyle();
  }
  function goTo(place) {
    var selection = getSelection();
    selection.removeAllRanges();
    selection.addRange(place);
  }
  function comeBack() {
    // Without a place, the browser puts the cursor at the start.
    var hasPlace = text.contains(getSelection().anchorNode);
    text.focus();
    if (caret && !hasPlace) goTo(caret);
    remember();
    restyle();
  }
  function insert(html) {
    text.inputMode = '';
    comeBack();
    // It comes behind what is selected instead of replacing it: phones select a picture that is held.
    if (!getSelection().isCollapsed) getSelection().collapseToEnd();
    var alignment = ALIGNMENTS.filter(isOn)[0];
    keepStyles(function () {
      document.execCommand('insertHTML', false, html);
      if (alignment && !isOn(alignment)) document.execCommand(alignment);
    });
    // The next insertion may come before the browser reports the new cursor position.
    remember();
  }
  // A short address instead of the picture's data, since the text is copied at each key press.
  function addressOf(data) {
    var parts = data.split(',');
    var signs = atob(parts[1]);
    var bytes = new Uint8Array(signs.length);
    for (var at = 0; at < signs.length; at++) bytes[at] = signs.charCodeAt(at);
    return URL.createObjectURL(new Blob([bytes], { type: parts[0].slice(5).split(';')[0] }));
  }
  function toAttribute(value) {
    return String(value).replace(/&/g, '&amp;').replace(/"/g, '&quot;').replace(/</g, '&lt;');
  }
  // The last passage that was cut or copied here: it keeps its pictures and formats.
  var own;
  var isPasting = false;
  function sameWords(one, other) { return one.replace(/\\s+/g, '') === other.replace(/\\s+/g, ''); }
  function paste(words) {
    var free = ${longest} - text.innerText.trim().length + getSelection().toString().length;
    // Before it is inserted: the browser would be busy for minutes with a long page.
    if (words.trim().length > free) return tell({ event: 'tooLong' });
    if (own && sameWords(own.words, words)) return insertAtOnce(own.html);
    var lines = words.split('\\n');
    if (lines.length === 1) return document.execCommand('insertText', false, words);
    // Inserted as text, each line would be split off one by one.
    insertAtOnce(lines.map(function (line) { return '<div>' + (toAttribute(line) || '<br>') + '</div>'; }).join(''));
  }
  function insertAtOnce(html) {
    isPasting = true;
    keepStyles(function () { document.execCommand('insertHTML', false, html); });
    isPasting = false;
    changed();
    showCaret();
  }
  // Browsers keep the cursor in sight only while somebody types.
  function showCaret() {
    var selection = getSelection();
    if (!selection.rangeCount || !text.contains(selection.focusNode)) return;
    var range = selection.getRangeAt(0);
    var box = range.getBoundingClientRect();
    if (!box.height) {
      // In an empty line, or beside a picture.
      var place = range.endContainer.childNodes[range.endOffset] || range.endContainer;
      var element = place.nodeType === 1 ? place : place.parentNode;
      if (element === text) return;
      box = element.getBoundingClientRect();
    }
    if (box.bottom > innerHeight) scrollBy(0, box.bottom - innerHeight + 20);
    else if (box.top < 0) scrollBy(0, box.top - 20);
  }
  var ORDERS = {
    set: function (order) {
      desk.body.innerHTML = order.html;
      order.files.forEach(function (picture) {
        if (!picture.data) return;
        desk.querySelectorAll('img').forEach(function (image) {
          if (image.getAttribute('src') !== picture.uri) return;
          image.dataset.uri = picture.uri;
          image.src = addressOf(picture.data);
        });
      });
      text.textContent = '';
      text.append.apply(text, desk.body.childNodes);
      // Whoever continues a draft goes on at its end.
      caret = document.createRange();
      caret.selectNodeContents(text);
      caret.collapse(false);
      changed();
    },
    insert: function (order) { insert(order.html); },
    format: function (order) {
      comeBack();
      function apply() { document.execCommand(order.name, false, order.value); }
      if (order.name.indexOf('justify') === 0) keepStyles(apply);
      else {
        apply();
        if (getSelection().isCollapsed || order.name === 'foreColor') chosen[order.name] = styleNow(order.name);
      }
      state();
      changed();
    },
    picture: function (order) {
      var shown = order.data ? addressOf(order.data) : order.uri;
      insert('<img style="width: 100%; height: ' + toAttribute(order.height) + ';" data-uri="' + toAttribute(order.uri) +
        '" src="' + toAttribute(shown) + '" /><br/><br/>');
      // Only then it has its height.
      text.querySelectorAll('img').forEach(function (image) {
        if (!image.complete) image.addEventListener('load', showCaret, { once: true });
      });
    },
    unlink: function () {
      text.querySelectorAll('a').forEach(function (link) { link.replaceWith.apply(link, link.childNodes); });
      changed();
    },
    focus: function () {
      text.inputMode = '';
      comeBack();
      showCaret();
    },
    // A panel opens in place of the keyboard, which only a touch on the text brings back.
    blur: function () {
      text.blur();
      text.inputMode = 'none';
    }
  };
  function state() {
    var on = ['bold', 'underline'].concat(ALIGNMENTS).filter(isOn);
    if (styleNow('fontSize') === SIZES.large) on.push('fontSize');
    if (!ALIGNMENTS.some(isOn)) on.push('justifyLeft');
    tell({ event: 'state', on: on });
  }
  window.receive = function (order) { if (ORDERS[order.do]) ORDERS[order.do](order); };
  // In a browser only the app's own page may send messages.
  addEventListener('message', function (message) { if (message.source === parent && parent !== window) receive(message.data); });
  document.addEventListener('selectionchange', function () { remember(); restyle(); state(); });
  // The first letter may come before the browser reports the new cursor position.
  text.addEventListener('beforeinput', restyle);
  text.addEventListener('input', function (event) {
    if (isPasting) return;
    chosen = chosen.foreColor ? { foreColor: chosen.foreColor } : {};
    changed(event.inputType === 'insertCompositionText');
  });
  text.addEventListener('compositionend', function () { changed(); });
  text.addEventListener('pointerdown', function () {
    if (!text.inputMode) return;
    // Already focused, some phones would stay without it.
    text.blur();
    text.inputMode = '';
  });
  // Browsers leave the cursor at the start of the text when a picture is pressed.
  text.addEventListener('click', function (event) {
    if (event.target.tagName !== 'IMG') return;
    var behind = document.createRange();
    behind.setStartAfter(event.target);
    goTo(behind);
  });
  text.addEventListener('focus', function () { tell({ event: 'focus' }); });
  text.addEventListener('blur', function () { tell({ event: 'blur' }); });
  text.addEventListener('paste', function (event) {
    event.preventDefault();
    paste(event.clipboardData.getData('text/plain').replace(/\\r\\n?/g, '\\n'));
  });
  ['cut', 'copy'].forEach(function (name) {
    text.addEventListener(name, function () {
      var part = document.createElement('div');
      part.append(getSelection().getRangeAt(0).cloneContents());
      own = { words: getSelection().toString(), html: part.innerHTML };
    });
  });
  // The keyboard or a panel has taken a part of the page.
  addEventListener('resize', showCaret);
  text.addEventListener('drop', function (event) { event.preventDefault(); });
  text.classList.add('empty');
  tell({ event: 'ready' });
})();
</script>`;
