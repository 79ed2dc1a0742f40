namespace Vantor.Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    private readonly Ui _ui = new();

    public void Dispose() => _ui.Dispose();

    /// <param name="kind">
    /// The kind of group, which is 200 wide, and its settings. With "sized", children get the width of their content. With "expand", the remaining width
    /// is divided equally.
    /// </param>
    /// <param name="children">
    /// The width of each child. A "flex" child fills the remaining width. An "off" child is inactive. An "ignored" child isn't arranged. The cells of a
    /// grid are always 60 wide.
    /// </param>
    /// <param name="expected">The left edge and the width of each child. "fit" stands for any width.</param>
    [Theory]
    [InlineData("row", "50 30 20", "0:50 50:30 80:20")]
    [InlineData("row spacing", "50 30", "0:50 60:30")]
    [InlineData("row padding", "50 30", "5:50 55:30")]
    [InlineData("row centred", "50 30", "60:50 110:30")]
    [InlineData("row right spacing", "50 30", "110:50 170:30")]
    [InlineData("row right", "150 80", "0:150 150:80")] // wider than the group
    [InlineData("row", "50 off 20", "0:50 50:20")]
    [InlineData("row", "50 ignored 20", "0:50 50:20")]
    [InlineData("row", "50 flex 20", "0:50 50:130 180:20")]
    [InlineData("row spacing", "flex flex", "0:95 105:95")]
    [InlineData("row expand", "50 30", "0:50 110:30")]
    [InlineData("row expand sized", "50 30", "0:100 100:100")]
    [InlineData("row sized", "40", "0:fit")]
    [InlineData("column", "50 30", "0:50 0:30")]
    [InlineData("column centred", "50 flex", "75:50 0:200")]
    [InlineData("grid", "1 1 1 1 1", "0:60 60:60 120:60 0:60 60:60")]
    [InlineData("grid spacing", "1 1 1", "0:60 70:60 140:60")]
    public void Layout_group_arranges_its_children(string kind, string children, string expected)
    {
        var element = _ui.Add("group", 0, 0, 200, 100);
        AddGroup(element, kind);
        foreach (var width in children.Split(' '))
        {
            AddChild(element, width);
        }

        _ui.RunFrames();

        var left = element.Rect.X;
        var actual = Enumerable.Range(0, element.ChildCount).Select(i => (RectTransform)element.Child(i))
            .Where(child => child.Owner.ActiveSelf && !(child.Owner.TryGetComponent<LayoutElement>(out var layout) && layout.IgnoresLayout))
            .Select(child => $"{child.LocalPosition.X + child.Rect.X - left:0}:{(expected.EndsWith("fit") ? "fit" : $"{child.Size.X:0}")}");
        Assert.Equal(expected, string.Join(' ', actual));
    }

    [Fact]
    public void Row_and_panel_grow_with_their_text()
    {
        var panel = _ui.Add("panel", 0, 0, 100, 100);
        panel.Owner.AddComponent<ColumnLayout>().Padding = new Padding(10);
        Fit(panel);
        var row = _ui.Add("row", 0, 0, 10, 10, panel);
        row.Owner.AddComponent<RowLayout>().Spacing = 5;
        Fit(row);
        var text = new RectTransform();
        var label = new SceneObject("text", text, row).AddComponent<Label>();
        Fit(text);
        _ui.Add("icon", 0, 0, 40, 40, row);

        label.Text = "Hello";
        Layout.Rebuild(panel);
        var first = panel.Size;
        // The text, the spacing, the icon, and the padding on both sides.
        Assert.Equal(label.PreferredSize.X + 5 + 40 + 20, first.X, 0.01f);
        Assert.Equal(60, first.Y, 0.01f);

        label.Text = "Hello, whole wide world";
        _ui.RunFrames();
        Assert.Equal(label.PreferredSize.X + 5 + 40 + 20, panel.Size.X, 0.01f);
        Assert.True(panel.Size.X > first.X + 50);

        row.Child(1).Owner.SetActive(false);
        _ui.RunFrames();
        Assert.Equal(label.PreferredSize.X + 20, panel.Size.X, 0.01f);
    }

    [Fact]
    public void Grid_has_room_for_all_its_rows_at_any_width()
    {
        var panel = _ui.Add("panel", 0, 0, 200, 100);
        var grid = _ui.Add("grid", 0, 0, 0, 0, panel);
        (grid.AnchorMin, grid.AnchorMax) = (new(0, 1), new(1, 1)); // as wide as the panel
        AddGroup(grid, "grid");
        grid.Owner.AddComponent<SizeFitter>().Height = FitMode.Preferred;
        Array.ForEach(["1", "2", "3", "4"], name => AddChild(grid, name));
        _ui.RunFrames();
        Assert.Equal(2 * 20, grid.Size.Y);

        panel.SizeDelta = new(100, 100); // room for one column
        _ui.RunFrames();
        Assert.Equal(4 * 20, grid.Size.Y);
    }

    [Fact]
    public void A_canvas_fits_the_screen_and_stretched_elements_follow()
    {
        Assert.Equal(1.5f, Canvas.GetFittingScale(screen: new(1920, 1080), reference: new(1280, 720), match: 0.5f), 1e-5f);
        _ui.Canvas.ScaleFactor = 1.5f;
        var panel = _ui.Add("panel", 0, 0, 0, 0);
        panel.Stretch(left: 10, bottom: 20, right: 30, top: 40);
        var row = _ui.Add("row", 0, 0, 0, 50, panel);
        (row.AnchorMin, row.AnchorMax) = (new(0, 0), new(1, 0));
        row.Owner.AddComponent<RowLayout>().Alignment = Alignment.UpperRight;
        var cell = _ui.Add("cell", 0, 0, 100, 50, row);

        _ui.RunFrames();

        Assert.Equal(new Vector2(1240, 660), panel.Size);
        Assert.Equal(new Vector2((1280 - 30) * 1.5f, 20 * 1.5f), panel.ToScreen(new(panel.Rect.Max.X, panel.Rect.Y)));
        Assert.Equal((1280 - 30 - 100) * 1.5f, cell.ToScreen(cell.Rect.Min).X, 0.01f);
    }

    private static void Fit(RectTransform element)
    {
        var fitter = element.Owner.AddComponent<SizeFitter>();
        (fitter.Width, fitter.Height) = (FitMode.Preferred, FitMode.Preferred);
    }

    private static void AddGroup(RectTransform element, string kind)
    {
        LayoutGroup group = kind.Split(' ')[0] switch
        {
            "row" => element.Owner.AddComponent<RowLayout>(),
            "column" => element.Owner.AddComponent<ColumnLayout>(),
            _ => element.Owner.AddComponent<GridLayout>(),
        };
        group.Padding = kind.Contains("padding") ? new Padding(5) : default;
        group.Alignment = kind switch
        {
            _ when kind.Contains("centred") => Alignment.UpperCenter,
            _ when kind.Contains("right") => Alignment.UpperRight,
            _ => Alignment.UpperLeft,
        };
        if (group is LineLayout line)
        {
            line.Spacing = kind.Contains("spacing") ? 10 : 0;
            (line.ExpandsWidth, line.SizesWidth) = (kind.Contains("expand"), kind.Contains("sized"));
        }
        if (group is GridLayout grid)
        {
            (grid.CellSize, grid.Spacing) = (new(60, 20), kind.Contains("spacing") ? new(10, 10) : default);
        }
    }

    private void AddChild(RectTransform parent, string width)
    {
        var child = _ui.Add(width, 0, 0, float.TryParse(width, out var size) ? size : 40, 20, parent);
        switch (width)
        {
            case "off": child.Owner.SetActive(false); break;
            case "ignored": child.Owner.AddComponent<LayoutElement>().IgnoresLayout = true; break;
            case "flex": child.Owner.AddComponent<LayoutElement>().Flexible = new(1, -1); break; // -1: only the width is flexible
        }
    }
}
