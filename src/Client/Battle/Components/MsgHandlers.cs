using System.Runtime.InteropServices;

namespace Vantor.Battle.Components;

/// <summary>The handlers for one kind of message from the battle rules. They are removed at the end of the battle.</summary>
public sealed class MsgHandlers<T> : IMsgHandlers where T : struct
{
    private readonly List<Action<T>> _handlers = [];

    public void Add(Action<T> handler) => _handlers.Add(handler);

    public void Clear() => _handlers.Clear();

    /// <summary>Calls the handlers. Exceptions are only logged, because the battle rules must compute the whole frame, as on all other devices.</summary>
    public void Dispatch(ReadOnlySpan<byte> message)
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
