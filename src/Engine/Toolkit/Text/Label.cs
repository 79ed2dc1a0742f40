using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Shows a text.</summary>
public class Label : Graphic
{
    [Saved] private string _text = "";
    [Saved] private float _fontSize = 22;
    [Saved] private Alignment _alignment = Alignment.MiddleCenter;

    public string Text
    {
        get => _text;
        set
        {
            _text = value ?? "";
            SetDirty();
        }
    }

    public float FontSize
    {
        get => _fontSize;
        set
        {
            _fontSize = value;
            SetDirty();
        }
    }

    public Alignment Alignment
    {
        get => _alignment;
        set
        {
            _alignment = value;
            SetDirty();
        }
    }

    protected override void Paint(SKCanvas canvas, SKRect rect)
    {
    }
}
