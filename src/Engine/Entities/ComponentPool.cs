namespace Vantor.Engine;

/// <summary>All components of one type in a world, by entity.</summary>
internal abstract class ComponentPool
{
    /// <summary>The filters that require components of this type.</summary>
    public List<EntityFilter> Filters { get; } = [];

    public abstract bool Has(int entity);

    public abstract void Remove(int entity);
}
