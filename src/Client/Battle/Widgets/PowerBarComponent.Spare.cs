namespace Vantor.Battle.Widgets;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class PowerBarComponent
{
    /// <summary>The size of the bar that is passed to the shader.</summary>
    public Vector2 Scale
    {
        get;
        set
        {
            field = value;
            Bar.SetPropertyBlocks(["_ScaleX", "_ScaleY"], [value.X, value.Y]);
        }
    } = Vector2.One;
}
