namespace Vantor.Engine;

/// <summary>Entities with their components, and the filters that know them by their components.</summary>
public sealed class EntityWorld
{
    private readonly Dictionary<Type, ComponentPool> _pools = [];

    /// <summary>The same in the order of their making: a listener may add to it while an entity goes.</summary>
    private readonly List<ComponentPool> _poolList = [];
    private readonly Dictionary<Type, EntityFilter> _filters = [];
    private readonly Stack<int> _free = new();

    /// <summary>By entity: odd while it lives.</summary>
    private readonly List<int> _generations = [];

    public Entity NewEntity()
    {
        if (!_free.TryPop(out var id))
        {
            id = _generations.Count;
            _generations.Add(0);
        }
        return new Entity(this, id, ++_generations[id]);
    }

    /// <summary>The world's one filter of this kind.</summary>
    public TFilter Filter<TFilter>() where TFilter : EntityFilter => (TFilter)Filter(typeof(TFilter));

    /// <summary>Destroys all entities; the world can go on.</summary>
    public void Clear()
    {
        for (var id = 0; id < _generations.Count; id++)
        {
            new Entity(this, id, _generations[id]).Destroy();
        }
    }

    internal EntityFilter Filter(Type kind)
    {
        if (!_filters.TryGetValue(kind, out var filter))
        {
            filter = (EntityFilter)Activator.CreateInstance(kind)!;
            _filters.Add(kind, filter);
            filter.Connect(this);
            for (var id = 0; id < _generations.Count; id++)
            {
                filter.Update(new Entity(this, id, _generations[id]));
            }
        }
        return filter;
    }

    internal bool IsAlive(Entity entity) => _generations[entity.Id] == entity.Generation && entity.Generation % 2 == 1;

    internal ComponentPool<T> PoolOf<T>() where T : class, new()
    {
        if (!_pools.TryGetValue(typeof(T), out var pool))
        {
            _pools.Add(typeof(T), pool = new ComponentPool<T>());
            _poolList.Add(pool);
        }
        return (ComponentPool<T>)pool;
    }

    internal ComponentPool<T> Connect<T>(EntityFilter filter) where T : class, new()
    {
        var pool = PoolOf<T>();
        pool.Filters.Add(filter);
        return pool;
    }

    internal T Add<T>(Entity entity) where T : class, new()
    {
        var pool = PoolOf<T>();
        if (pool.Get(entity.Id) is { } known)
        {
            return known;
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
        // Listeners still find the component.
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
        if (IsAlive(entity))
        {
            _generations[entity.Id]++;
            _free.Push(entity.Id);
        }
    }
}
