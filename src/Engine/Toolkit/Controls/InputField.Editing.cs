using System.Text;

namespace Vantor.Engine;

/// <content>
/// The part of the input field that edits the text with the keyboard. The selection reaches from the anchor, where it began, to
/// the caret.
/// </content>
public sealed partial class InputField
{
    /// <summary>Applies the characters and keys that were typed in this frame.</summary>
    private void EditByKeys()
    {
        foreach (var character in Input.Text.EnumerateRunes())
        {
            InsertText(character.ToString()); // one by one, so that a handler that limits the length only rejects those that don't fit
        }
        // A key counts as typed when it is pressed, and again whenever it repeats because it is held.
        var hasControl = Input.IsHeld(Key.Control);
        if (Input.IsTyped(Key.Backspace))
        {
            Delete(hasControl ? GetWordStart(_caret) : Previous(_caret));
        }
        if (Input.IsTyped(Key.Delete))
        {
            Delete(hasControl ? GetWordEnd(_caret) : Next(_caret));
        }
        MoveByKeys(isByWord: hasControl);
        if (hasControl && !Input.WasHeld(Key.Alt)) // Control and Alt together are AltGr, which types characters
        {
            HandleShortcuts();
        }
        if (Input.IsTyped(Key.Tab))
        {
            var isBackwards = Input.WasHeld(Key.Shift);
            MainThread.Post(() => FocusNext(isBackwards)); // in the next frame, so that the next field doesn't handle this key too
        }
        if (Input.IsPressed(Key.Enter) || Input.IsPressed(Key.KeypadEnter))
        {
            HandleEnter();
        }
    }

    private void MoveByKeys(bool isByWord)
    {
        var keepsAnchor = Input.WasHeld(Key.Shift);
        var endsSelection = !keepsAnchor && Selection.Start < Selection.End;
        if (Input.IsTyped(Key.Left))
        {
            MoveCaret(isByWord ? GetWordStart(_caret) : endsSelection ? Selection.Start : Previous(_caret), keepsAnchor);
        }
        if (Input.IsTyped(Key.Right))
        {
            MoveCaret(isByWord ? GetWordEnd(_caret) : endsSelection ? Selection.End : Next(_caret), keepsAnchor);
        }
        if (Input.IsTyped(Key.Up))
        {
            MoveCaret(GetCaretInAdjacentLine(-1), keepsAnchor);
        }
        if (Input.IsTyped(Key.Down))
        {
            MoveCaret(GetCaretInAdjacentLine(1), keepsAnchor);
        }
        if (Input.IsTyped(Key.Home))
        {
            MoveCaret(0, keepsAnchor);
        }
        if (Input.IsTyped(Key.End))
        {
            MoveCaret(_text.Length, keepsAnchor);
        }
    }

    private void HandleEnter()
    {
        if (_isMultiLine)
        {
            InsertText("\n");
            return;
        }
        Unfocus();
        Submitted.Invoke(_text);
    }

    /// <summary>Returns the caret position one line above (-1) or below (1). In a single-line field, this is the start or the end of the text.</summary>
    private int GetCaretInAdjacentLine(int direction)
    {
        if (_label == null || !_isMultiLine)
        {
            return direction < 0 ? 0 : _text.Length;
        }
        var box = _label.Layout.CaretBox(_caret);
        return _label.Layout.CaretAt(new(box.MidX, box.MidY + (direction * box.Height)));
    }

    /// <summary>Deletes the selection, or else the text between the caret and another position.</summary>
    private void Delete(int other)
    {
        var (start, end) = Selection.Start == Selection.End ? (Math.Min(_caret, other), Math.Max(_caret, other)) : Selection;
        if (start < end)
        {
            (_caret, _anchor) = (start, start);
            Text = _text.Remove(start, end - start);
        }
    }

    /// <summary>Replaces the selection with typed characters. Drops characters that aren't allowed or exceed the maximum length.</summary>
    private void InsertText(string typed)
    {
        var (start, end) = Selection;
        var before = new StringBuilder(_text, 0, start, 16);
        var after = _text[end..];
        foreach (var character in typed)
        {
            var accepted = Accept(before + after, before.Length, character);
            if (accepted != '\0' && (_maxLength <= 0 || before.Length + after.Length < _maxLength))
            {
                before.Append(accepted);
            }
        }
        if (before.Length > 0 && char.IsHighSurrogate(before[^1]))
        {
            before.Length--; // the maximum length has cut a surrogate pair in half
        }
        var text = before + after;
        if (text != _text)
        {
            var (oldText, oldCaret, oldAnchor) = (_text, _caret, _anchor);
            (_caret, _anchor) = (before.Length, before.Length);
            _hasPlayerTyped = true;
            Text = text;
            if (_text == oldText) // a handler has rejected the change
            {
                (_caret, _anchor) = (oldCaret, oldAnchor);
                ShowCaret();
            }
        }
    }

    /// <summary>Returns the character to insert for a typed character; '\0' if it isn't allowed.</summary>
    private char Accept(string text, int position, char character)
    {
        if (character < ' ' && !(character == '\n' && _isMultiLine))
        {
            return '\0';
        }
        var isAllowed = _kind switch
        {
            InputKind.WholeNumber => char.IsAsciiDigit(character) || (character == '-' && position == 0 && !text.Contains('-')),
            InputKind.DecimalNumber => char.IsAsciiDigit(character) || (character == '-' && position == 0 && !text.Contains('-')) ||
                (character == '.' && !text.Contains('.')),
            InputKind.Alphanumeric => char.IsAsciiLetterOrDigit(character),
            InputKind.Pin => char.IsAsciiDigit(character),
            InputKind.EmailAddress => char.IsAsciiLetterOrDigit(character) || (character == '@' && !text.Contains('@')) ||
                "!#$%&'*+-/=?^_`{|}~.".Contains(character),
            _ => true,
        };
        if (!isAllowed)
        {
            return '\0';
        }
        return Filter == null ? character : Filter(text, position, character);
    }
}
