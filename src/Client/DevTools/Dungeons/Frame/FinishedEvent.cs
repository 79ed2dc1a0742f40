namespace Vantor.DevTools.Dungeons;

/// <summary>Raised when a command of the dungeon editor is done. The argument contains the results of the command; null if it has none.</summary>
public sealed class FinishedEvent
{
    private readonly Listeners<object?[]?> _handlers = new();

    public void Add(Action<object?[]?> handler) => _handlers.Add(handler);

    public void Invoke(object?[]? results) => _handlers.Invoke(results);
}
