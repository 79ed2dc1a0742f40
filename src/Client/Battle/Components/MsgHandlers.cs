using System.Runtime.InteropServices;

namespace Vantor.Battle.Components;

/// <summary>Who hears one kind of what the engine tells, in the order in which they came, as long as the battle lasts.</summary>
public sealed class MsgHandlers<T> : IMsgHandlers where T : struct
{
    private readonly List<Action<T>> _handlers = [];

    public void Add(Action<T> handler) => _handlers.Add(handler);

    public void Clear() => _handlers.Clear();

    /// <summary>What goes wrong in showing the battle must not break off the rules in the middle of a frame: the others compute on.</summary>
    public void Tell(ReadOnlySpan<byte> message)
    {
        if (_handlers.Count == 0)
        {
            return;
        }
        var record = MemoryMarshal.Read<T>(message);
        for (var i = 0; i < _handlers.Count; i++)
        {
            try
            {
                _handlers[i](record);
            }
            catch (Exception error)
            {
                Log.Error(error, typeof(T).Name);
            }
        }
    }
}
