namespace Vantor.Engine;

/// <summary>
/// The handlers of an event with an argument, called in the order in which they were added. Changes during a call take effect with the next call. An
/// error in one handler doesn't stop the others.
/// </summary>
public sealed class Listeners<T>
{
    private Action<T>[] _list = [];

    public int Count => _list.Length;

    public void Add(Action<T> handler) => _list = [.. _list, handler];

    /// <summary>Removes a handler; if it was added several times, only its first entry. Does nothing if it isn't in the list.</summary>
    public void Remove(Action<T> handler)
    {
        var index = Array.IndexOf(_list, handler);
        if (index >= 0)
        {
            _list = [.. _list[..index], .. _list[(index + 1)..]];
        }
    }

    public void Invoke(T value)
    {
        foreach (var handler in _list)
        {
            try
            {
                handler(value);
            }
            catch (Exception error)
            {
                Log.Error(error, "handler of an event");
            }
        }
    }
}
