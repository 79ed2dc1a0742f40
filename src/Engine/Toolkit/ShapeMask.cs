namespace Vantor.Engine;

/// <summary>Shows the children only where the graphic on the same object is drawn.</summary>
public sealed class ShapeMask : Component
{
    /// <summary>The masking graphic itself is seen too.</summary>
    public bool ShowsGraphic = true;
}
