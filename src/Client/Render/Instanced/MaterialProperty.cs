namespace Vantor.Game.RenderInstantiate;

/// <summary>A shader value that each copy has for itself.</summary>
public abstract class MaterialProperty(string name, EMaterialPropertyType type)
{
    public string name { get; } = name;

    public EMaterialPropertyType type { get; } = type;

    public abstract MaterialProperty Clone();
}
