namespace Vantor.DevTools.Dungeons;

/// <summary>Raised when a command of the dungeon editor is done. The argument contains the results of the command; null if it has none.</summary>
public sealed class FinishedEvent
{
    private readonly Listeners<object?[]?> _listeners = new();

    public void Add(Action<object?[]?> listener) => _listeners.Add(listener);

    public void Invoke(object?[]? results) => _listeners.Invoke(results);
}
