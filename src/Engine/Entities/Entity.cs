namespace Vantor.Engine;

/// <summary>
/// A handle on a thing of an <see cref="EntityWorld"/>, made of components. It knows when its entity is gone, also when the
/// place has been given to another. The default value is no entity.
/// </summary>
public readonly record struct Entity
{
    internal Entity(EntityWorld world, int id, int generation) => (World, Id, Generation) = (world, id, generation);

    internal EntityWorld? World { get; }

    internal int Id { get; }

    internal int Generation { get; }

    public bool IsAlive => World != null && World.IsAlive(this);

    /// <summary>The component, or null if the entity lacks it or is gone.</summary>
    public T? Get<T>() where T : class, new() => IsAlive ? World!.PoolOf<T>().Get(Id) : null;

    /// <summary>The component; made if the entity lacks it.</summary>
    public T Add<T>() where T : class, new() =>
        IsAlive ? World!.Add<T>(this) : throw new InvalidOperationException("The entity is gone.");

    /// <summary>Harmless when the entity lacks it or is gone.</summary>
    public void Remove<T>() where T : class, new()
    {
        if (IsAlive)
        {
            World!.Remove(this, World.PoolOf<T>());
        }
    }

    /// <summary>Harmless when it is gone already.</summary>
    public void Destroy()
    {
        if (IsAlive)
        {
            World!.Destroy(this);
        }
    }
}
