using System.Globalization;

namespace Vantor.Engine;

/// <summary>
/// An input field with one or more lines. If the player continues to type after a press elsewhere, the field takes the focus back, so that no character is
/// lost.
/// </summary>
[ForContent]
public sealed partial class InputField : Control, IPointerDown, IPointerClick, IDrag, ISelect, IDeselect
{
    /// <summary>Maximum number of seconds between the two presses of a double click.</summary>
    private const double _doubleClickTime = 0.4;

    /// <summary>The field that has the focus, or takes it back when the player types; null if there is none.</summary>
    private static InputField? _lastFocused;

    /// <summary>The field under the mouse pointer, or null.</summary>
    private static InputField? _pointed;

    [Saved] private Label? _label;
    [Saved] private Graphic? _placeholder;
    [Saved] private string _text = "";
    [Saved] private InputKind _kind;
    [Saved] private bool _isMultiLine;
    [Saved] private int _maxLength;

    private InputCaret? _caretGraphic;
    private int _caret;
    /// <summary>Where the selection began. The caret is at its other end.</summary>
    private int _anchor;
    /// <summary>The text that an input method shows at the caret, in place of the selection. It isn't part of <see cref="Text"/> yet.</summary>
    private string _unfinishedText = "";
    private bool _hasPlayerTyped;
    private double _lastPressTime = double.NegativeInfinity;

    /// <summary>The label that shows the text. Its parent clips a text that is too long.</summary>
    public Label? Label
    {
        get => _label;
        set
        {
            _label = value;
            if (_text == "" && value != null)
            {
                _text = value.Text; // the text that the skin has given the label
            }
            UpdateLabel();
        }
    }

    /// <summary>Optional hint that is visible while the field is empty.</summary>
    public Graphic? Placeholder
    {
        get => _placeholder;
        set
        {
            _placeholder = value;
            UpdateLabel();
        }
    }

    public InputKind Kind
    {
        get => _kind;
        set
        {
            _kind = value;
            UpdateLabel();
        }
    }

    public bool IsMultiLine { get => _isMultiLine; set => _isMultiLine = value; }

    /// <summary>Maximum length of a typed text; 0 for no limit. Code can set longer texts.</summary>
    public int MaxLength { get => _maxLength; set => _maxLength = value; }

    /// <summary>Called with the text, the position and each typed character. Returns the character to insert; '\0' for none.</summary>
    public Func<string, int, char, char>? Filter { get; set; }

    /// <summary>Raised with the new text after every change by the player or by code, except by <see cref="SetQuietly"/>.</summary>
    public Listeners<string> Changed { get; } = new();

    /// <summary>
    /// Raised with the text when the player presses Enter in a single-line field. The field has already lost the focus; a
    /// handler can give it back.
    /// </summary>
    public Listeners<string> Submitted { get; } = new();

    /// <summary>Raised with the text when the field has lost the focus.</summary>
    public Listeners<string> Ended { get; } = new();

    /// <summary>The text. Code may also set characters that the player couldn't type.</summary>
    public string Text
    {
        get => _text;
        set
        {
            if (SetText(value ?? ""))
            {
                Changed.Invoke(_text);
            }
        }
    }

    public bool IsFocused { get; private set; }

    /// <summary>Whether the mouse pointer is over an input field in which the player can type.</summary>
    internal static bool IsUnderPointer => _pointed != null;

    /// <summary>The lower end of the caret, in points of <see cref="Screen"/>; null if no input field has the focus.</summary>
    internal static Vector2? FocusedCaret =>
        _lastFocused != null && _lastFocused.IsFocused && _lastFocused._caretGraphic != null ? _lastFocused._caretGraphic.LowerEnd : null;

    /// <summary>The field that receives typed text: it has the focus, or takes it back when the player types. Null if there is none.</summary>
    internal static InputField? TextReceiver => _lastFocused;

    /// <summary>Whether the text is shown as asterisks and can't be copied.</summary>
    private bool IsSecret => _kind is InputKind.Password or InputKind.Pin;

    /// <summary>Whether the player has typed into the field, and it isn't empty.</summary>
    public bool IsTyped => _hasPlayerTyped && _text != "";

    /// <summary>The selected characters, from Start up to but not including End. Both are the caret's position if nothing is selected.</summary>
    public (int Start, int End) Selection => (Math.Min(_caret, _anchor), Math.Max(_caret, _anchor));

    /// <summary>Sets the text without raising <see cref="Changed"/>.</summary>
    public void SetQuietly(string text) => SetText(text ?? "");

    /// <summary>Gives the field the focus, with the caret at the end. Does nothing if the field is disabled.</summary>
    public void Focus()
    {
        if (IsInteractable)
        {
            Pointers.Selected = Owner;
        }
    }

    public void Unfocus()
    {
        if (IsFocused)
        {
            _lastFocused = null; // so that typing doesn't bring the focus back
            Pointers.Selected = null;
        }
    }

    /// <summary>Selects the characters from start up to but not including end.</summary>
    public void Select(int start, int end)
    {
        MoveCaret(start, keepsAnchor: false);
        MoveCaret(end, keepsAnchor: true);
    }

    void ISelect.OnSelect(PointerEvent pointer)
    {
        if (IsInteractable)
        {
            IsFocused = true;
            _lastFocused = this;
            MoveCaret(_text.Length, keepsAnchor: false);
        }
    }

    void IDeselect.OnDeselect(PointerEvent pointer) => EndFocus();

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        var former = _caret;
        MoveCaretTo(pointer, keepsAnchor: Input.IsHeld(Key.Shift));
        var isDoubleClick = _caret == former && Time.RealNow - _lastPressTime < _doubleClickTime;
        _lastPressTime = isDoubleClick ? double.NegativeInfinity : Time.RealNow;
        if (isDoubleClick)
        {
            SelectWord();
        }
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        // The field takes the click, so that no ancestor gets it.
    }

    void IDrag.OnDrag(PointerEvent pointer) => MoveCaretTo(pointer, keepsAnchor: true);

    protected override void Activated() => UpdateLabel();

    protected override void Deactivated()
    {
        Unfocus();
        EndFocus();
        _lastFocused = _lastFocused == this ? null : _lastFocused;
        _pointed = _pointed == this ? null : _pointed;
    }

    protected override void Frame()
    {
        if (!IsFocused && _lastFocused == this && Input.Text.Length + Input.UnfinishedText.Length > 0 && IsUncovered())
        {
            Focus();
        }
        if (IsFocused)
        {
            UpdateUnfinishedText();
            EditByKeys();
        }
        var pointer = Input.PointerPosition;
        var isPointed = IsInteractable && RectTransform.Rect.Contains(RectTransform.FromScreen(pointer)) && IsHitAt(pointer);
        if (isPointed)
        {
            _pointed = this;
        }
        else if (_pointed == this)
        {
            _pointed = null;
        }
    }

    private void EndFocus()
    {
        if (IsFocused)
        {
            IsFocused = false;
            _anchor = _caret;
            Input.Feed.UnfinishedText = "";
            UpdateUnfinishedText();
            ShowCaret();
            Ended.Invoke(_text);
        }
    }

    private void UpdateUnfinishedText()
    {
        if (Input.UnfinishedText != _unfinishedText)
        {
            _unfinishedText = Input.UnfinishedText;
            UpdateLabel();
        }
    }

    /// <summary>Sets the text, and returns whether it has changed.</summary>
    private bool SetText(string text)
    {
        if (text == _text)
        {
            return false;
        }
        _text = text;
        (_caret, _anchor) = (Math.Min(_caret, text.Length), Math.Min(_anchor, text.Length));
        UpdateLabel();
        return true;
    }

    private void MoveCaretTo(PointerEvent pointer, bool keepsAnchor)
    {
        if (!IsFocused || _label == null)
        {
            return;
        }
        var (point, rect) = (_label.RectTransform.FromScreen(pointer.Position), _label.RectTransform.Rect);
        MoveCaret(_label.Layout.CaretAt(new(point.X - rect.X, rect.Max.Y - point.Y)), keepsAnchor);
    }

    private void MoveCaret(int position, bool keepsAnchor)
    {
        if (_unfinishedText != "")
        {
            return; // the finished text belongs where it was begun
        }
        _caret = Math.Clamp(position, 0, _text.Length);
        _anchor = keepsAnchor ? _anchor : _caret;
        ShowCaret();
    }

    private void UpdateLabel()
    {
        var text = _unfinishedText == "" ? _text : _text[..Selection.Start] + _unfinishedText + _text[Selection.End..];
        if (_label != null)
        {
            _label.HasTags = false;
            _label.Text = IsSecret ? new string('*', text.Length) : text;
        }
        if (_placeholder != null)
        {
            _placeholder.Owner.SetActive(text.Length == 0);
        }
        ShowCaret();
    }

    private void ShowCaret()
    {
        if (_label == null || !IsActive)
        {
            return;
        }
        if (_caretGraphic == null)
        {
            if (!IsFocused)
            {
                return;
            }
            _caretGraphic = InputCaret.Make(_label);
        }
        var (selection, caret) = (Selection, _caret);
        if (_unfinishedText != "")
        {
            selection.End = caret = selection.Start + _unfinishedText.Length; // marks the unfinished text
        }
        _caretGraphic.Show(_label, selection, caret, IsFocused);
    }

    /// <summary>Returns where the next character begins. A character can have several code units.</summary>
    private int Next(int position) => position >= _text.Length ? _text.Length : position + StringInfo.GetNextTextElementLength(_text.AsSpan(position));

    private int Previous(int position)
    {
        var before = 0;
        for (var start = 0; start < position; start = Next(start))
        {
            before = start;
        }
        return before;
    }
}
