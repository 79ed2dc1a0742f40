namespace Vantor.Engine;

/// <summary>The element <c>Grid</c>: cells of equal size, row after row.</summary>
internal sealed class GridElement : SkinElement
{
    public override string[] AttributeNames { get; } = ["cell-size", "columns", "spacing", "padding", "align", "cell", "samples"]; // the last two add sample cells in previews

    public override int Axis => 0; // the cells are lined up horizontally, in rows

    public override void Build(SceneObject owner, Markup values, SkinBuilder builder)
    {
        var grid = owner.AddComponent<GridLayout>();
        grid.CellSize = values.Pair("cell-size", new Vector2(84));
        grid.Columns = (int)values.Number("columns");
        grid.Spacing = values.Pair("spacing");
        grid.Padding = ReadPadding(values);
        grid.Alignment = ReadAlignment(values, Alignment.UpperLeft);
    }
}
