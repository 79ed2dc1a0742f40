namespace Vantor.Engine;

/// <summary>
/// Identifies an entity, which is a set of components in an <see cref="EntityWorld"/>. When the entity is destroyed, this value becomes invalid for good.
/// The default value is no entity.
/// </summary>
public readonly record struct Entity
{
    internal Entity(EntityWorld world, int id, int generation) => (World, Id, Generation) = (world, id, generation);

    internal EntityWorld? World { get; }

    internal int Id { get; }

    /// <summary>Differs between entities that had the same id one after another.</summary>
    internal int Generation { get; }

    public bool IsAlive => World != null && World.IsAlive(this);

    /// <summary>Returns the entity's component of a type; null if it has none or was destroyed.</summary>
    public T? Get<T>() where T : class, new() => IsAlive ? World!.PoolOf<T>().Get(Id) : null;

    /// <summary>Returns the entity's component of a type, and creates it if it doesn't exist.</summary>
    public T Add<T>() where T : class, new() =>
        IsAlive ? World!.Add<T>(this) : throw new InvalidOperationException("The entity is gone.");

    /// <summary>Removes the component of a type. Does nothing if the entity has none or was destroyed.</summary>
    public void Remove<T>() where T : class, new()
    {
        if (IsAlive)
        {
            World!.Remove(this, World.PoolOf<T>());
        }
    }

    /// <summary>Destroys the entity. Does nothing if it was already destroyed.</summary>
    public void Destroy()
    {
        if (IsAlive)
        {
            World!.Destroy(this);
        }
    }
}
