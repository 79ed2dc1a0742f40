/*
 * Finds the entities that are in two component pools by registering in both, so that EntityWorld
 * updates the base class's entity list when either component is added or removed.
 */
namespace Vantor.Engine;

/// <summary>The entities with both components: <c>foreach (var (entity, first, second) in filter)</c>.</summary>
public sealed class EntityFilter<T1, T2> : EntityFilter
    where T1 : class, new()
    where T2 : class, new()
{
    private ComponentPool<T1> _first = null!;
    private ComponentPool<T2> _second = null!;

    public Enumerator GetEnumerator() => new(this);

    internal override void Connect(EntityWorld world)
    {
        _first = world.Connect<T1>(this);
        _second = world.Connect<T2>(this);
    }

    internal override bool Fits(int entity) => _first.Has(entity) && _second.Has(entity);

    public readonly record struct Row(Entity Entity, T1 First, T2 Second);

    public struct Enumerator(EntityFilter<T1, T2> filter) : IDisposable
    {
        /// <summary>
        /// Until Dispose, entities that leave only blank their slots, so later ones keep their
        /// positions.
        /// </summary>
        private Cursor _cursor = new(filter);

        /// <summary>
        /// Must be read before the entity leaves the filter: its slot then holds the default
        /// entity, and the lookups would use id 0.
        /// </summary>
        public readonly Row Current => new(_cursor.Current, filter._first.Get(_cursor.Current.Id)!, filter._second.Get(_cursor.Current.Id)!);

        public bool MoveNext() => _cursor.MoveNext();

        public readonly void Dispose() => _cursor.Dispose(); // tells the filter that the enumeration is over
    }
}
