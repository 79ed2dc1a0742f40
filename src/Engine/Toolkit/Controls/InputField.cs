using System.Globalization;

namespace Vantor.Engine;

/// <summary>
/// A line or a box in which the player types. A press gives it the keyboard, a press elsewhere takes it away. Unless that was on another
/// field, it takes the keyboard back with the first character: nobody types into nowhere.
/// </summary>
public sealed partial class InputField : Control, IPointerDown, IPointerClick, IDrag, ISelect, IDeselect
{
    /// <summary>The field to which typing still belongs, though it may have lost the keyboard.</summary>
    private static InputField? _latest;

    [Saved] private Label? _label;
    [Saved] private Graphic? _placeholder;
    [Saved] private string _text = "";
    [Saved] private InputKind _kind;
    [Saved] private bool _isMultiLine;
    [Saved] private int _maxLength;

    private InputCaret? _caretGraphic;
    private int _caret;
    private int _anchor;
    private bool _isTyped;

    /// <summary>Shows the text. Its parent is the window through which a long text is seen.</summary>
    public Label? Label
    {
        get => _label;
        set
        {
            _label = value;
            if (_text == "" && value != null)
            {
                _text = value.Text; // what the skin writes into the field
            }
            Show();
        }
    }

    /// <summary>Seen while there is no text.</summary>
    public Graphic? Placeholder
    {
        get => _placeholder;
        set
        {
            _placeholder = value;
            Show();
        }
    }

    public InputKind Kind
    {
        get => _kind;
        set
        {
            _kind = value;
            Show();
        }
    }

    public bool IsMultiLine { get => _isMultiLine; set => _isMultiLine = value; }

    /// <summary>Greatest number of characters; 0 for any.</summary>
    public int MaxLength { get => _maxLength; set => _maxLength = value; }

    /// <summary>Decides about each typed character, from the text so far, its place and itself: what it gives back is put in, '\0' for none.</summary>
    public Func<string, int, char, char>? Filter { get; set; }

    /// <summary>Every change of the text, also one by code.</summary>
    public Listeners<string> Changed { get; } = new();

    /// <summary>Return was pressed in a single line, which has lost the keyboard by it; who hears it can give it back.</summary>
    public Listeners<string> Submitted { get; } = new();

    /// <summary>The field has lost the keyboard.</summary>
    public Listeners<string> Ended { get; } = new();

    /// <summary>Code may set what the player couldn't type.</summary>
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

    /// <summary>The player has typed something that is still there.</summary>
    public bool IsTyped => _isTyped && _text != "";

    /// <summary>The place in the text where typing goes on. Setting it ends the selection.</summary>
    public int Caret { get => _caret; set => MoveCaret(value, keepsAnchor: false); }

    /// <summary>The chosen characters, from start up to end; the same twice when there are none.</summary>
    public (int Start, int End) Selection => (Math.Min(_caret, _anchor), Math.Max(_caret, _anchor));

    public void SetQuietly(string text) => SetText(text ?? "");

    /// <summary>Gives the field the keyboard, with the caret at the end.</summary>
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
            _latest = null;
            Pointers.Selected = null;
        }
    }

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
            _latest = this;
            MoveCaret(_text.Length, keepsAnchor: false);
        }
    }

    void IDeselect.OnDeselect(PointerEvent pointer) => EndFocus();

    void IPointerDown.OnPointerDown(PointerEvent pointer) => PointAt(pointer, keepsAnchor: Input.IsHeld(Key.Shift));

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        // Takes the click, so that what lies above in the tree doesn't.
    }

    void IDrag.OnDrag(PointerEvent pointer) => PointAt(pointer, keepsAnchor: true);

    protected override void Activated() => Show();

    protected override void Deactivated()
    {
        Unfocus();
        EndFocus();
        _latest = _latest == this ? null : _latest;
    }

    protected override void Frame()
    {
        if (!IsFocused && _latest == this && Input.Text.Length > 0 && IsInReach())
        {
            Focus();
        }
        if (IsFocused)
        {
            Edit();
        }
    }

    private void EndFocus()
    {
        if (IsFocused)
        {
            IsFocused = false;
            _anchor = _caret;
            ShowCaret();
            Ended.Invoke(_text);
        }
    }

    /// <summary>Nothing has opened above the field meanwhile.</summary>
    private bool IsInReach()
    {
        var hit = Pointers.HitFirst(RectTransform.ToScreen(RectTransform.Rect.Center));
        return hit != null && hit.Transform.IsChildOf(Transform);
    }

    private bool SetText(string text)
    {
        if (text == _text)
        {
            return false;
        }
        _text = text;
        (_caret, _anchor) = (Math.Min(_caret, text.Length), Math.Min(_anchor, text.Length));
        Show();
        return true;
    }

    private void PointAt(PointerEvent pointer, bool keepsAnchor)
    {
        if (!IsFocused || _label == null)
        {
            return;
        }
        var (point, rect) = (_label.RectTransform.FromScreen(pointer.Position), _label.RectTransform.Rect);
        MoveCaret(_label.Layout.CaretAt(new(point.X - rect.X, rect.Max.Y - point.Y)), keepsAnchor);
    }

    private void MoveCaret(int place, bool keepsAnchor)
    {
        _caret = Math.Clamp(place, 0, _text.Length);
        _anchor = keepsAnchor ? _anchor : _caret;
        ShowCaret();
    }

    private void Show()
    {
        if (_label != null)
        {
            _label.HasTags = false;
            _label.Text = _kind is InputKind.Password or InputKind.Pin ? new string('*', _text.Length) : _text;
        }
        if (_placeholder != null)
        {
            _placeholder.Owner.SetActive(_text.Length == 0);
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
        _caretGraphic.Show(_label, Selection, _caret, IsFocused);
    }

    /// <summary>The place after the character at a place; characters of several code units count as one.</summary>
    private int Next(int place) => place >= _text.Length ? _text.Length : place + StringInfo.GetNextTextElementLength(_text.AsSpan(place));

    private int Previous(int place)
    {
        var before = 0;
        for (var at = 0; at < place; at = Next(at))
        {
            before = at;
        }
        return before;
    }
}
