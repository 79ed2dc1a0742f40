namespace Vantor.Game.RenderInstantiate;

/// <summary>A property of a shader with which many copies of a model are drawn.</summary>
public sealed class ShaderProperty
{
    public string pName = "";
    public EMaterialPropertyType pType;

    /// <summary>Whether the value can differ from copy to copy. GI stands for GPU instancing.</summary>
    public bool pEnableForGI;
}
