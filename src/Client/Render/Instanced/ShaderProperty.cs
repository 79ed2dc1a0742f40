namespace Vantor.Game.RenderInstantiate;

/// <summary>A shader's value, and whether copies may differ in it.</summary>
public sealed class ShaderProperty
{
    public string pName = "";
    public EMaterialPropertyType pType;
    public bool pEnableForGI;
}
