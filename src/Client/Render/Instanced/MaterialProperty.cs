namespace Vantor.Game.RenderInstantiate;

/// <summary>A shader property that can have a different value for each copy of a model.</summary>
public abstract class MaterialProperty(string name, EMaterialPropertyType type)
{
    public string name { get; } = name;

    public EMaterialPropertyType type { get; } = type;

    public abstract MaterialProperty Clone();
}
