namespace Vantor.Engine;

/// <summary>
/// Who hears of an event, called in the order added. One added twice is called twice. Changes during a call count from
/// the next call on, and an error in one listener doesn't keep the others from hearing.
/// </summary>
public sealed class Listeners
{
    private Action[] _list = [];

    public int Count => _list.Length;

    public void Add(Action listener) => _list = [.. _list, listener];

    /// <summary>Removes the one added first; harmless when there is none.</summary>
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
                Log.Error(error, "event");
            }
        }
    }
}
