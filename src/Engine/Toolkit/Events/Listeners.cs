namespace Vantor.Engine;

/// <summary>
/// The handlers of an event, called in the order in which they were added. A handler added twice is called twice. Changes
/// during a call take effect with the next call. An error in one handler doesn't stop the others.
/// </summary>
public sealed class Listeners
{
    private Action[] _list = [];

    public void Add(Action handler) => _list = [.. _list, handler];

    /// <summary>Removes a handler; if it was added several times, only its first entry. Does nothing if it isn't in the list.</summary>
    public void Remove(Action handler)
    {
        var index = Array.IndexOf(_list, handler);
        if (index >= 0)
        {
            _list = [.. _list[..index], .. _list[(index + 1)..]];
        }
    }

    public void Clear() => _list = [];

    public void Invoke()
    {
        foreach (var handler in _list)
        {
            try
            {
                handler();
            }
            catch (Exception error)
            {
                Log.Error(error, "handler of an event");
            }
        }
    }
}
