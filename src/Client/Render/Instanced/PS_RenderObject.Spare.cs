namespace Vantor.Game.RenderInstantiate;

/// <content>
/// These members are ready for use, but nothing calls them yet. An object of this class is one part of one copy of a model. A particle system (PS)
/// draws it.
/// </content>
public sealed partial class PS_RenderObject
{
    public override bool GetMaterialProperty<T>(string name, out T value)
    {
        var existing = m_matrialProprties.OfType<MaterialProperty<T>>().FirstOrDefault(property => property.name == name);
        value = existing?.value ?? default;
        return existing != null;
    }
}
