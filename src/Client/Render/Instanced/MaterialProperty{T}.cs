namespace Vantor.Game.RenderInstantiate;

/// <summary>A shader property whose value is a number or a vector of four numbers.</summary>
public sealed class MaterialProperty<T>(string name, EMaterialPropertyType type, T value) : MaterialProperty(name, type) where T : struct
{
    public T value = value;

    public override MaterialProperty Clone() => new MaterialProperty<T>(name, type, value);
}
