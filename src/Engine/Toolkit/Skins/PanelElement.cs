namespace Vantor.Engine;

/// <summary>An area whose children have their own places in it. Empty, it keeps room free.</summary>
internal sealed class PanelElement : SkinElement
{
    public override string[] Values => [];

    public override void Build(SceneObject owner, Markup values, SkinBuilder builder)
    {
    }
}
