namespace Vantor.Engine;

/// <summary>
/// Handles pointer events with callbacks that are added at run time:
/// <c>AddComponent&lt;EventTrigger&gt;().Add(PointerEventKind.Down, OnDown)</c>.
/// </summary>
public sealed class EventTrigger : Component
{
    private readonly Listeners<PointerEvent>?[] _handlers = new Listeners<PointerEvent>?[Enum.GetValues<PointerEventKind>().Length];

    public void Add(PointerEventKind kind, Action<PointerEvent> callback) => (_handlers[(int)kind] ??= new()).Add(callback);

    internal bool Has(PointerEventKind kind) => _handlers[(int)kind] is { Count: > 0 };

    internal void Invoke(PointerEventKind kind, PointerEvent pointer) => _handlers[(int)kind]?.Invoke(pointer);
}
