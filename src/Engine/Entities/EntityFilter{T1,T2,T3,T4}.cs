/*
 * Joins four component pools by entity id. EntityWorld creates the filter, calls Connect and then
 * tests the existing entities; later additions to these pools lead to Fits through Update, and
 * removals take the entity out. Enumeration walks the base class's entity list and looks up the
 * components in the pools.
 */
namespace Vantor.Engine;

/// <summary>The entities with all four components: <c>foreach (var (entity, first, second, third, fourth) in filter)</c>.</summary>
public sealed class EntityFilter<T1, T2, T3, T4> : EntityFilter
    where T1 : class, new()
    where T2 : class, new()
    where T3 : class, new()
    where T4 : class, new()
{
    private ComponentPool<T1> _first = null!;
    private ComponentPool<T2> _second = null!;
    private ComponentPool<T3> _third = null!;
    private ComponentPool<T4> _fourth = null!;

    public Enumerator GetEnumerator() => new(this);

    /// <summary>
    /// Must run before Fits, which reads the pools set here.
    /// </summary>
    internal override void Connect(EntityWorld world)
    {
        _first = world.Connect<T1>(this);
        _second = world.Connect<T2>(this);
        _third = world.Connect<T3>(this);
        _fourth = world.Connect<T4>(this);
    }

    /// <summary>
    /// An entity that gets the four components one by one is tested after each, and enters on the
    /// fourth.
    /// </summary>
    internal override bool Fits(int entity) => _first.Has(entity) && _second.Has(entity) && _third.Has(entity) && _fourth.Has(entity);

    public readonly record struct Row(Entity Entity, T1 First, T2 Second, T3 Third, T4 Fourth);

    public struct Enumerator(EntityFilter<T1, T2, T3, T4> filter) : IDisposable
    {
        private Cursor _cursor = new(filter);

        public readonly Row Current => new(
            _cursor.Current,
            filter._first.Get(_cursor.Current.Id)!,
            filter._second.Get(_cursor.Current.Id)!,
            filter._third.Get(_cursor.Current.Id)!,
            filter._fourth.Get(_cursor.Current.Id)!);

        public bool MoveNext() => _cursor.MoveNext();

        public readonly void Dispose() => _cursor.Dispose(); // tells the filter that the enumeration is over
    }
}
