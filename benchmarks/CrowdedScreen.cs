/*
 * Builds a canvas with one stretched panel, whose column layout holds 25 rows of 20 cells. Each
 * cell is a button with an icon and a text, arranged by nested row layouts, so a change can pass
 * through several levels of layout. The constructor builds everything at once; callers then scale
 * or rebuild Panel and change texts through Labels.
 */
using Material.Icons;
using SkiaSharp;

namespace Vantor.Benchmarks;

/// <summary>A screen as full as the fullest one of the game: 500 controls.</summary>
internal sealed class CrowdedScreen
{
    /// <summary>
    /// Rows times columns has to stay at 500 or more, because Controls picks a label by a number
    /// modulo 500.
    /// </summary>
    private const int _rows = 25;
    private const int _columns = 20;

    private static readonly IconSprite[] _icons =
    [
        new(MaterialIconKind.Crown, SKColors.Gold, SKColors.Black),
        new(MaterialIconKind.ShieldSword, SKColors.White, SKColors.Black),
        new(MaterialIconKind.Heart, SKColors.Red, SKColors.Black),
    ];

    public CrowdedScreen()
    {
        Canvas = new SceneObject("Canvas", new RectTransform()).AddComponent<Canvas>();
        Canvas.ScaleFactor = 1.5f;
        Panel = Add("panel", Canvas.Transform);
        Panel.Stretch(10, 10, 10, 10);
        Panel.Owner.AddComponent<Image>().Color = Color.Parse("#263155");
        var column = Panel.Owner.AddComponent<ColumnLayout>();
        (column.SizesWidth, column.SizesHeight, column.ExpandsWidth, column.ExpandsHeight) = (true, true, true, true);
        for (var row = 0; row < _rows; row++)
        {
            AddRow(row);
        }
    }

    public Canvas Canvas { get; }

    public RectTransform Panel { get; }

    public List<Label> Labels { get; } = [];

    private void AddRow(int number)
    {
        var row = Add("row", Panel);
        var layout = row.Owner.AddComponent<RowLayout>();
        (layout.Spacing, layout.SizesWidth, layout.SizesHeight, layout.ExpandsWidth, layout.ExpandsHeight) = (4, true, true, true, true);
        for (var i = 0; i < _columns; i++)
        {
            var cell = Add("cell", row);
            cell.Owner.AddComponent<Image>().Color = Color.Parse(i % 2 == 0 ? "#33416E" : "#4A5EA3");
            cell.Owner.AddComponent<Button>();
            var inner = cell.Owner.AddComponent<RowLayout>();
            inner.Alignment = Alignment.MiddleCenter;
            var icon = Add("icon", cell);
            icon.SizeDelta = new(20, 20);
            // Shifts the icons by one in each row: row 1, column 4 takes index 5 % 3 = 2, the
            // heart.
            icon.Owner.AddComponent<Image>().Sprite = _icons[(number + i) % _icons.Length];
            var text = Add("text", cell);
            // The width starts at 0 because the SizeFitter below sets it from the text; only the
            // height is fixed.
            text.SizeDelta = new(0, 20);
            var label = text.Owner.AddComponent<Label>();
            (label.Text, label.FontSize) = ($"{number}.{i}", 14);
            text.Owner.AddComponent<SizeFitter>().Width = FitMode.Preferred;
            // Keeps the order of creation, so the label of row 2, column 5 has index 2 * 20 + 5 =
            // 45.
            Labels.Add(label);
        }
    }

    private static RectTransform Add(string name, Transform parent)
    {
        var element = new RectTransform();
        // The new object isn't kept here, as it can be reached through the Owner of the returned
        // element.
        new SceneObject(name, element, parent);
        return element;
    }
}
