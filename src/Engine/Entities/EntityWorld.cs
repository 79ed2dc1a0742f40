namespace Vantor.Engine;

/// <summary>A set of entities with their components, and the filters that find entities by their components.</summary>
public sealed class EntityWorld
{
    private readonly Dictionary<Type, ComponentPool> _pools = [];

    /// <summary>
    /// All pools, in the order of their creation. <see cref="Destroy"/> uses this list instead of the dictionary, because
    /// handlers of <see cref="EntityFilter.Leaving"/> may add pools meanwhile.
    /// </summary>
    private readonly List<ComponentPool> _poolList = [];
    private readonly Dictionary<Type, EntityFilter> _filters = [];
    private readonly Stack<int> _freeIds = new();

    /// <summary>
    /// The generation of each entity id. It increases when an entity is created or destroyed, so it is odd while the entity
    /// exists.
    /// </summary>
    private readonly List<int> _generations = [];

    public Entity NewEntity()
    {
        if (!_freeIds.TryPop(out var id))
        {
            id = _generations.Count;
            _generations.Add(0);
        }
        return new Entity(this, id, ++_generations[id]);
    }

    /// <summary>Returns the world's filter of a type. Each world has only one of each type.</summary>
    public TFilter Filter<TFilter>() where TFilter : EntityFilter => (TFilter)Filter(typeof(TFilter));

    /// <summary>Destroys all entities. The world can be used again afterwards.</summary>
    public void Clear()
    {
        for (var id = 0; id < _generations.Count; id++)
        {
            new Entity(this, id, _generations[id]).Destroy();
        }
    }

    internal EntityFilter Filter(Type type)
    {
        if (!_filters.TryGetValue(type, out var filter))
        {
            filter = (EntityFilter)Activator.CreateInstance(type)!;
            _filters.Add(type, filter);
            filter.Connect(this);
            for (var id = 0; id < _generations.Count; id++)
            {
                filter.Update(new Entity(this, id, _generations[id]));
            }
        }
        return filter;
    }

    internal bool IsAlive(Entity entity) => _generations[entity.Id] == entity.Generation && entity.Generation % 2 == 1;

    /// <summary>Returns the pool of a component type, and creates it if it doesn't exist.</summary>
    internal ComponentPool<T> PoolOf<T>() where T : class, new()
    {
        if (!_pools.TryGetValue(typeof(T), out var pool))
        {
            _pools.Add(typeof(T), pool = new ComponentPool<T>());
            _poolList.Add(pool);
        }
        return (ComponentPool<T>)pool;
    }

    /// <summary>Registers a filter that needs components of a type. Returns the pool of these components.</summary>
    internal ComponentPool<T> Connect<T>(EntityFilter filter) where T : class, new()
    {
        var pool = PoolOf<T>();
        pool.Filters.Add(filter);
        return pool;
    }

    internal T Add<T>(Entity entity) where T : class, new()
    {
        var pool = PoolOf<T>();
        if (pool.Get(entity.Id) is { } existing)
        {
            return existing;
        }
        var component = pool.Add(entity.Id);
        foreach (var filter in pool.Filters)
        {
            filter.Update(entity);
        }
        return component;
    }

    internal void Remove(Entity entity, ComponentPool pool)
    {
        if (!pool.Has(entity.Id))
        {
            return;
        }
        // The entity leaves the filters first, so that their handlers can still read the component.
        foreach (var filter in pool.Filters)
        {
            filter.Remove(entity);
        }
        pool.Remove(entity.Id);
    }

    internal void Destroy(Entity entity)
    {
        for (var i = 0; i < _poolList.Count; i++)
        {
            Remove(entity, _poolList[i]);
        }
        if (IsAlive(entity)) // a handler of EntityFilter.Leaving may already have destroyed the entity
        {
            _generations[entity.Id]++;
            _freeIds.Push(entity.Id);
        }
    }
}
