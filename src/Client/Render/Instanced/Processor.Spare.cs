namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class Processor
{
    /// <summary>Creates a copy by the id of its source object; null if that object hasn't been copied before.</summary>
    public RenderRoot? CreateInstance(int source) =>
        m_processedCache.TryGetValue(source, out var template) ? rootFactory.CreateItem(Kind, template) : null;

    /// <summary>Does nothing: <see cref="Free"/> removes all models.</summary>
    public virtual void Destroy()
    {
    }
}
