namespace Vantor.Game.RenderInstantiate;

/// <content>These members are ready for use, but nothing calls them yet. A processor draws many copies of models.</content>
public abstract partial class Processor
{
    /// <summary>Creates a copy (instance) of a model from its template. Returns null if there is no template.</summary>
    /// <param name="source">Id of the scene object from which the template was made.</param>
    public RenderRoot? CreateInstance(int source) =>
        m_processedCache.TryGetValue(source, out var template) ? rootFactory.CreateItem(Kind, template) : null;

    /// <summary>Does nothing, because <see cref="Free"/> already removes all models. Derived classes can override it.</summary>
    public virtual void Destroy()
    {
    }
}
