namespace Vantor.Engine;

/// <summary>
/// Handles pointer events with callbacks that are added at run time:
/// <c>AddComponent&lt;EventTrigger&gt;().Add(PointerRole.Down, OnDown)</c>.
/// </summary>
public sealed class EventTrigger : Component
{
    private readonly Listeners<PointerEvent>?[] _listeners = new Listeners<PointerEvent>?[Enum.GetValues<PointerRole>().Length];

    public void Add(PointerRole role, Action<PointerEvent> callback) => (_listeners[(int)role] ??= new()).Add(callback);

    internal bool Has(PointerRole role) => _listeners[(int)role] is { Count: > 0 };

    internal void Invoke(PointerRole role, PointerEvent pointer) => _listeners[(int)role]?.Invoke(pointer);
}
