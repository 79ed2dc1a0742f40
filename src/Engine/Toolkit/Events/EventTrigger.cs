namespace Vantor.Engine;

/// <summary>Gives an object a role by a callback, at run time: <c>AddComponent&lt;EventTrigger&gt;().Add(PointerRole.Down, OnDown)</c>.</summary>
public sealed class EventTrigger : Component
{
    private readonly List<(PointerRole Role, Action<PointerEvent> Callback)> _callbacks = [];

    public void Add(PointerRole role, Action<PointerEvent> callback) => _callbacks.Add((role, callback));

    public void Remove(PointerRole role, Action<PointerEvent> callback) => _callbacks.Remove((role, callback));

    public void Clear() => _callbacks.Clear();
}
