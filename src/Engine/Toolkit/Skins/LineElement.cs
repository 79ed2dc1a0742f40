namespace Vantor.Engine;

/// <summary>The elements <c>Row</c> and <c>Column</c>, whose children stand side by side or one below another.</summary>
/// <param name="axis">0 for a row, 1 for a column.</param>
internal sealed class LineElement(int axis) : SkinElement
{
    public override string[] AttributeNames { get; } = ["spacing", "padding", "align", "cell", "samples"]; // the last two add sample cells in previews

    public override int Axis => axis;

    public override void Build(SceneObject owner, Markup values, SkinBuilder builder)
    {
        LineLayout line = axis == 0 ? owner.AddComponent<RowLayout>() : owner.AddComponent<ColumnLayout>();
        (line.SizesWidth, line.SizesHeight) = (true, true);
        line.Spacing = values.Number("spacing");
        line.Padding = ReadPadding(values);
        line.Alignment = ReadAlignment(values, axis == 0 ? Alignment.MiddleLeft : Alignment.MiddleCenter);
    }
}
