/*
 * Stores components in an array indexed by entity id, with null for an entity that has none.
 */
namespace Vantor.Engine;

/// <summary>
/// All components of the type <typeparamref name="T"/> in a world. Removed components that implement <see cref="IAutoReset"/> are
/// reused.
/// </summary>
internal sealed class ComponentPool<T> : ComponentPool where T : class, new()
{
    private readonly Stack<T> _idle = new();
    private T?[] _byEntity = new T?[64];

    public T? Get(int entity) => entity < _byEntity.Length ? _byEntity[entity] : null;

    public override bool Has(int entity) => Get(entity) != null;

    public T Add(int entity)
    {
        if (entity >= _byEntity.Length)
        {
            // With 64 entries, id 64 grows the array to 128, and id 200 to 201.
            Array.Resize(ref _byEntity, Math.Max(entity + 1, _byEntity.Length * 2));
        }
        if (!_idle.TryPop(out var component))
        {
            component = new T();
            (component as IAutoReset)?.Reset();
        }
        return _byEntity[entity] = component;
    }

    /// <summary>
    /// EntityWorld.Remove checks Has first, as an id beyond the array would throw here.
    /// </summary>
    public override void Remove(int entity)
    {
        if (_byEntity[entity] is IAutoReset reusable)
        {
            // Resetting before the push lets Add hand out idle components as they are.
            reusable.Reset();
            _idle.Push((T)reusable);
        }
        _byEntity[entity] = null;
    }
}
