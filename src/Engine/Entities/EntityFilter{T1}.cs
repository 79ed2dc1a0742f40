namespace Vantor.Engine;

/// <summary>The entities with this component: <c>foreach (var (entity, first) in filter)</c>.</summary>
public sealed class EntityFilter<T1> : EntityFilter
    where T1 : class, new()
{
    private ComponentPool<T1> _first = null!;

    public Enumerator GetEnumerator() => new(this);

    internal override void Connect(EntityWorld world)
    {
        _first = world.Connect<T1>(this);
    }

    internal override bool Fits(int entity) => _first.Has(entity);

    public readonly record struct Row(Entity Entity, T1 First);

    public struct Enumerator(EntityFilter<T1> filter) : IDisposable
    {
        private Cursor _cursor = new(filter);

        public readonly Row Current => new(_cursor.Current, filter._first.Get(_cursor.Current.Id)!);

        public bool MoveNext() => _cursor.MoveNext();

        public readonly void Dispose() => _cursor.Dispose(); // tells the filter that the enumeration is over
    }
}
