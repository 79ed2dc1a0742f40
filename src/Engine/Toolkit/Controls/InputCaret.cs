using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Draws the caret and the selection of an input field over its text, and keeps the caret in view.</summary>
internal sealed class InputCaret : Graphic
{
    private const double _blinkSeconds = 0.5;

    private readonly List<SKRect> _selected = [];
    private SKRect _caretBox;

    /// <summary>When the caret was last moved. It blinks from then on, and is visible at first.</summary>
    private double _blinkStart;

    /// <summary>Whether the blinking caret is visible at the moment.</summary>
    private bool _isSeen;

    /// <summary>How far the text is scrolled, to the left and up.</summary>
    private Vector2 _scrollOffset;

    /// <summary>The caret's lower end, in points of <see cref="Screen"/>.</summary>
    public Vector2 LowerEnd => RectTransform.ToScreen(new Vector2(RectTransform.Rect.X + _caretBox.Left, RectTransform.Rect.Max.Y - _caretBox.Bottom));

    /// <summary>Adds a caret to the label of an input field. Also makes the label's parent clip a text that is too long.</summary>
    public static InputCaret Make(Label label)
    {
        var parent = label.Transform.Parent;
        if (parent is RectTransform && parent.Owner.GetComponent<RectMask>() == null)
        {
            parent.Owner.AddComponent<RectMask>();
        }
        var element = new RectTransform();
        var caret = new SceneObject("Caret", element, label.Transform).AddComponent<InputCaret>();
        element.Stretch();
        caret.TakesTouches = false;
        return caret;
    }

    /// <summary>Shows the caret and the selection, or hides both if the field doesn't have the focus.</summary>
    public void Show(Label label, (int Start, int End) selection, int caret, bool isFocused)
    {
        Owner.SetActive(isFocused);
        (_blinkStart, _isSeen) = (Time.RealNow, true);
        _caretBox = label.Layout.CaretBox(caret);
        if (label.Wraps)
        {
            _caretBox.Offset(Math.Min(label.RectTransform.Size.X - 1 - _caretBox.Left, 0), 0); // spaces at the end of a line may reach past the edge
        }
        _selected.Clear();
        if (selection.Start < selection.End)
        {
            _selected.AddRange(label.Layout.BoxesOf(selection.Start, selection.End));
        }
        UpdateScrollOffset(label, isFocused);
        SetDirty();
    }

    protected override void LateFrame()
    {
        var isSeen = (int)((Time.RealNow - _blinkStart) / _blinkSeconds) % 2 == 0;
        if (isSeen != _isSeen)
        {
            _isSeen = isSeen;
            SetDirty();
        }
    }

    protected override void Paint(SKCanvas canvas, SKRect rect)
    {
        using var paint = new SKPaint { Color = new SKColor(0x4F, 0xA8, 0xF5, 110) };
        foreach (var box in _selected)
        {
            canvas.DrawRect(box, paint);
        }
        if (_isSeen)
        {
            paint.Color = SKColors.White;
            canvas.DrawRect(new SKRect(_caretBox.Left - 1, _caretBox.Top, _caretBox.Left + 1, _caretBox.Bottom), paint);
        }
    }

    /// <summary>Scrolls the text so that the caret stays visible, or back to its beginning when the field has lost the focus.</summary>
    private void UpdateScrollOffset(Label label, bool isFocused)
    {
        var offset = isFocused ? FindScrollOffset(label) : default;
        if (offset != _scrollOffset)
        {
            label.RectTransform.AnchoredPosition += new Vector2(_scrollOffset.X - offset.X, offset.Y - _scrollOffset.Y);
            _scrollOffset = offset;
        }
    }

    private Vector2 FindScrollOffset(Label label)
    {
        const float margin = 2; // on both sides of the caret
        var (visibleSize, textSize, firstLine) = (label.RectTransform.Size, label.Layout.Size, label.Layout.Lines[0]);
        if (label.Wraps)
        {
            return new Vector2(0, ScrollIntoView(_scrollOffset.Y, _caretBox.Top, _caretBox.Bottom, visibleSize.Y, firstLine.Top, firstLine.Top + textSize.Y));
        }
        var end = Math.Max(firstLine.X + textSize.X, _caretBox.Left) + margin;
        return new Vector2(ScrollIntoView(_scrollOffset.X, _caretBox.Left - margin, _caretBox.Left + margin, visibleSize.X, firstLine.X, end), 0);
    }

    /// <summary>Returns the scroll offset that brings a section of the text into view.</summary>
    /// <param name="from">Start of the section.</param>
    /// <param name="to">End of the section.</param>
    /// <param name="visible">Length of the part of the text that is visible at a time.</param>
    /// <param name="start">Start of the whole text.</param>
    /// <param name="end">End of the whole text.</param>
    private static float ScrollIntoView(float offset, float from, float to, float visible, float start, float end) =>
        Math.Clamp(Math.Min(Math.Max(offset, to - visible), from), Math.Min(start, 0), Math.Max(end - visible, 0));
}
