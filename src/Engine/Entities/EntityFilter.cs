namespace Vantor.Engine;

/// <summary>
/// All entities that have certain components, in the order in which the entities got these components. Entities may be created and destroyed while
/// the filter is enumerated: new ones aren't included until the next enumeration, and destroyed ones are skipped.
/// </summary>
public abstract class EntityFilter
{
    private readonly List<Entity> _entities = [];
    /// <summary>Index of each entity in <see cref="_entities"/>, by its id.</summary>
    private readonly Dictionary<int, int> _slots = [];
    /// <summary>Number of enumerations that are running.</summary>
    private int _cursorCount;

    /// <summary>Raised when an entity has got all components that the filter requires.</summary>
    public event Action<Entity>? Entered;

    /// <summary>Raised when an entity is about to lose a component that the filter requires. Handlers can still read it.</summary>
    public event Action<Entity>? Leaving;

    /// <summary>Called once with the world in which the filter finds its entities.</summary>
    internal abstract void Connect(EntityWorld world);

    /// <summary>Whether the entity with this id has all components that the filter requires.</summary>
    internal abstract bool Fits(int entity);

    /// <summary>Adds the entity if it has all components that the filter requires. Otherwise, removes the entity.</summary>
    internal void Update(Entity entity)
    {
        var fits = Fits(entity.Id);
        if (fits && _slots.TryAdd(entity.Id, _entities.Count))
        {
            _entities.Add(entity);
            Entered?.Invoke(entity);
        }
        else if (!fits)
        {
            Remove(entity);
        }
    }

    internal void Remove(Entity entity)
    {
        if (_slots.Remove(entity.Id, out var slot))
        {
            _entities[slot] = default; // the gap is removed when nothing enumerates the filter
            Leaving?.Invoke(entity);
        }
    }

    /// <summary>Removes the gaps of entities that are no longer in the filter, unless it is being enumerated.</summary>
    private void RemoveGaps()
    {
        if (_cursorCount > 0 || _slots.Count == _entities.Count)
        {
            return;
        }
        _entities.RemoveAll(static entity => entity == default);
        for (var i = 0; i < _entities.Count; i++)
        {
            _slots[_entities[i].Id] = i;
        }
    }

    /// <summary>Enumerates the entities that were in the filter when the enumeration began, without those that have left it since.</summary>
    internal struct Cursor : IDisposable
    {
        private readonly EntityFilter _filter;
        private readonly int _count;
        private int _next;

        public Cursor(EntityFilter filter)
        {
            filter.RemoveGaps();
            filter._cursorCount++;
            (_filter, _count) = (filter, filter._entities.Count);
        }

        public readonly Entity Current => _filter._entities[_next - 1];

        public bool MoveNext()
        {
            while (_next < _count)
            {
                if (_filter._entities[_next++] != default)
                {
                    return true;
                }
            }
            return false;
        }

        public readonly void Dispose() => _filter._cursorCount--;
    }
}
