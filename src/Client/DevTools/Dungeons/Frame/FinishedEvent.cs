namespace Vantor.DevTools.Dungeons;

/// <summary>Hears that a command is done, with what it has made, if anything.</summary>
public sealed class FinishedEvent
{
    private readonly Listeners<object?[]?> _listeners = new();

    public void Add(Action<object?[]?> listener) => _listeners.Add(listener);

    public void Invoke(object?[]? results) => _listeners.Invoke(results);
}
