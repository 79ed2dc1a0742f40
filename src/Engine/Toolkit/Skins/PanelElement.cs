namespace Vantor.Engine;

/// <summary>The elements <c>Panel</c> and <c>Spacer</c>: an area whose children are placed by <c>anchor</c>, and an empty space.</summary>
internal sealed class PanelElement : SkinElement
{
    /// <summary>Tools that preview skins fill the panel with sample cells: <c>cell</c> is the skin of these cells, <c>samples</c> their number.</summary>
    public override string[] AttributeNames { get; } = ["cell", "samples"];

    public override void Build(SceneObject owner, Markup values, SkinBuilder builder)
    {
    }
}
