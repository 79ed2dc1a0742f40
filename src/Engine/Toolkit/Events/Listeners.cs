namespace Vantor.Engine;

/// <summary>
/// The listeners of an event, called in the order in which they were added. A listener added twice is called twice. Changes
/// during a call take effect with the next call. An error in one listener doesn't stop the others.
/// </summary>
public sealed class Listeners
{
    private Action[] _list = [];

    public void Add(Action listener) => _list = [.. _list, listener];

    /// <summary>Removes a listener; if it was added several times, only its first entry. Does nothing if it isn't in the list.</summary>
    public void Remove(Action listener)
    {
        var index = Array.IndexOf(_list, listener);
        if (index >= 0)
        {
            _list = [.. _list[..index], .. _list[(index + 1)..]];
        }
    }

    public void Clear() => _list = [];

    public void Invoke()
    {
        foreach (var listener in _list)
        {
            try
            {
                listener();
            }
            catch (Exception error)
            {
                Log.Error(error, "listener of an event");
            }
        }
    }
}
