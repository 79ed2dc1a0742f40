namespace Vantor.UI.World;

/// <summary>Adds an outline, a sorting order and an estimated width to the <see cref="WorldText"/> of the same object.</summary>
public sealed class TextMeshExtension : Component
{
    private const int _pointsPerUnit = 100;

    private float _outlineWidth = 1.8f;
    private Color _outlineColor = Color.Black;
    private bool _showOutline;

    /// <summary>Width of the outline around the letters, in points.</summary>
    public float offset
    {
        get => _outlineWidth;
        set
        {
            _outlineWidth = value;
            UpdateOutline();
        }
    }

    public Color outlineColor
    {
        get => _outlineColor;
        set
        {
            _outlineColor = value;
            UpdateOutline();
        }
    }

    public bool showOutline
    {
        get => _showOutline;
        set
        {
            _showOutline = value;
            UpdateOutline();
        }
    }

    public string text { get => TextMesh.Text ?? ""; set => TextMesh.Text = value; }

    public Color color { set => TextMesh.Color = value; }

    public int sortingOrder { get => TextMesh.SortingOrder; set => TextMesh.SortingOrder = value; }

    /// <summary>Estimated width in units of the world. Letters count as half as wide as they are high.</summary>
    public float preferredWidth => TextMesh.FontSize / _pointsPerUnit / 2 * GetStringLength(text);

    private WorldText TextMesh => GetComponent<WorldText>()!;

    /// <summary>Returns the length of a text, in which Chinese characters count twice.</summary>
    public static int GetStringLength(string str) => str.Length + str.Count(static letter => letter is >= '\u4E00' and <= '\u9FBB');

    public void SetTextAlign(Alignment anchor) => TextMesh.Alignment = anchor;

    private void UpdateOutline()
    {
        if (!_showOutline)
        {
            TextMesh.Look = TextMesh.Look with { Outline = default };
            return;
        }
        var width = 2 * _outlineWidth / TextMesh.FontSize; // as a fraction of the font size; half of it lies outside the letters
        TextMesh.Look = TextMesh.Look with { Outline = _outlineColor.ToSkia(), OutlineWidth = width };
    }
}
