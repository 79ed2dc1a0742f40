namespace Vantor.Engine;

/// <content>The part of the input field that copies and pastes, finds words, and moves the focus to other fields.</content>
public sealed partial class InputField
{
    /// <summary>Handles the keys that are pressed together with Control.</summary>
    private void HandleShortcuts()
    {
        if (Input.IsPressed(Key.A))
        {
            Select(0, _text.Length);
        }
        if (Input.IsPressed(Key.C) || Input.IsPressed(Key.X))
        {
            CopySelection(deletes: Input.IsPressed(Key.X));
        }
        if (Input.IsTyped(Key.V)) // again and again while the key is held
        {
            Paste();
        }
    }

    private void CopySelection(bool deletes)
    {
        var (start, end) = Selection;
        if (start == end || IsSecret)
        {
            return;
        }
        Loop.Platform.Clipboard = _text[start..end];
        if (deletes)
        {
            Delete(_caret); // deletes the selection
        }
    }

    /// <summary>Inserts the text of the clipboard as if it was typed. A single-line field gets spaces instead of line breaks.</summary>
    private void Paste()
    {
        const int maxLength = 5000; // checking more characters would take noticeable time
        var copied = Loop.Platform.Clipboard;
        var text = copied[..Math.Min(copied.Length, maxLength)].ReplaceLineEndings("\n");
        InsertText(_isMultiLine ? text : text.Trim('\n').Replace('\n', ' '));
    }

    /// <summary>Returns the start of the last word that begins before a position; 0 if there is none.</summary>
    private int GetWordStart(int position) => Skip(Skip(position, -1, isWord: false), -1, isWord: true);

    /// <summary>Returns the end of the first word that ends after a position; the end of the text if there is none.</summary>
    private int GetWordEnd(int position) => Skip(Skip(position, 1, isWord: false), 1, isWord: true);

    private void SelectWord() => Select(Skip(_caret, -1, isWord: true), Skip(_caret, 1, isWord: true));

    /// <summary>Skips the rest of a word, or of the gap between two words, and returns the new position.</summary>
    /// <param name="step">1 towards the end of the text, -1 towards its start.</param>
    private int Skip(int position, int step, bool isWord)
    {
        var next = step > 0 ? position : position - 1;
        while (next >= 0 && next < _text.Length && IsInWord(_text[next]) == isWord)
        {
            next += step;
        }
        return step > 0 ? next : next + 1;
    }

    /// <summary>Whether a character belongs to a word. A secret text counts as one word, so that nobody can find out its spaces.</summary>
    private bool IsInWord(char character) =>
        IsSecret || !(char.IsWhiteSpace(character) || char.IsPunctuation(character) || char.IsSymbol(character));

    /// <summary>Gives the focus to the next input field on the screen, and selects its text.</summary>
    private void FocusNext(bool isBackwards)
    {
        if (!IsFocused)
        {
            return;
        }
        var fields = Scene.FindAll<InputField>().FindAll(field => field == this || (field.IsInteractable && field.IsUncovered()));
        var next = fields[(fields.IndexOf(this) + (isBackwards ? fields.Count - 1 : 1)) % fields.Count];
        if (next != this)
        {
            next.Focus();
            next.Select(0, next._text.Length);
        }
    }
}
