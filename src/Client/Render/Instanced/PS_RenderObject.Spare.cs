namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet. The class is a part of a model's copy that a particle system (PS) draws.</content>
public sealed partial class PS_RenderObject
{
    public override bool GetMaterialProperty<T>(string name, out T value)
    {
        var existing = m_matrialProprties.OfType<MaterialProperty<T>>().FirstOrDefault(property => property.name == name);
        value = existing?.value ?? default;
        return existing != null;
    }
}
