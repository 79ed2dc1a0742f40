namespace Vantor.Game.RenderInstantiate;

/// <summary>A shader property, and whether its value can differ from copy to copy.</summary>
public sealed class ShaderProperty
{
    public string pName = "";
    public EMaterialPropertyType pType;

    /// <summary>Whether the value can differ from copy to copy.</summary>
    public bool pEnableForGI;
}
