using System.Runtime.InteropServices;
using Vantor.BattleEngine;

namespace Vantor.Battle.Components;

/// <summary>The battle that the engine computes, and who hears what happens in it.</summary>
public sealed class Comp_MsgLogic
{
    private readonly Dictionary<BMsgTypes, Action<ReadOnlySpan<byte>>> _listeners = [];

    public ulong BattleID { get; set; }

    /// <summary>The engine goes on computing.</summary>
    public bool logicEnable { get; set; } = true;

    /// <summary>As long as the battle lasts. Several can hear the same kind, in the order in which they came.</summary>
    public void Hear<T>(BMsgTypes kind, Action<T> handler) where T : struct
    {
        _listeners[kind] = _listeners.GetValueOrDefault(kind) + Tell;

        // What goes wrong in showing the battle must not break off the rules in the middle of a frame: the others compute on.
        void Tell(ReadOnlySpan<byte> message)
        {
            try
            {
                handler(MemoryMarshal.Read<T>(message));
            }
            catch (Exception error)
            {
                Log.Error(error, typeof(T).Name);
            }
        }
    }

    /// <param name="message">In the layout of its record.</param>
    public void Tell(BMsgTypes kind, ReadOnlySpan<byte> message) => _listeners.GetValueOrDefault(kind)?.Invoke(message);

    public void UnregisterMsg() => _listeners.Clear();

    public void Reset()
    {
        BattleID = 0;
        logicEnable = true;
        UnregisterMsg();
    }
}
