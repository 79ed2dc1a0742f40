namespace Vantor.Engine;

/// <summary>
/// Handles pointer events with callbacks that are added at run time:
/// <c>AddComponent&lt;EventTrigger&gt;().Add(PointerRole.Down, OnDown)</c>.
/// </summary>
public sealed class EventTrigger : Component
{
    private readonly Listeners<PointerEvent>?[] _handlers = new Listeners<PointerEvent>?[Enum.GetValues<PointerRole>().Length];

    public void Add(PointerRole role, Action<PointerEvent> callback) => (_handlers[(int)role] ??= new()).Add(callback);

    internal bool Has(PointerRole role) => _handlers[(int)role] is { Count: > 0 };

    internal void Invoke(PointerRole role, PointerEvent pointer) => _handlers[(int)role]?.Invoke(pointer);
}
