using GameUtils;
using R3;

namespace Vantor.Battle;

/// <summary>
/// Messages that the session, the scene and the screens of a battle send each other through the <see cref="MessageBroker"/>. Frequent ones are taken from
/// a pool with <see cref="Create"/>, and must not be kept.
/// </summary>
public static partial class BattleMessageEnum
{
    /// <summary>Frames after which a published message returns to the pool.</summary>
    private const int _lifetimeFrames = 2;

    /// <summary>For each type of message, the subscription that returns published messages to the pool.</summary>
    private static readonly Dictionary<Type, IDisposable> msgDisposables = [];

    /// <summary>Whether <see cref="Clear"/> has been registered to run between tests.</summary>
    private static bool _isRegistered;

    /// <summary>Returns a message from the pool. It still has the values of its last use, so all fields have to be set.</summary>
    public static T Create<T>() where T : BaseMsgReference, new()
    {
        if (!msgDisposables.ContainsKey(typeof(T)))
        {
            if (!_isRegistered)
            {
                _isRegistered = true;
                ProcessWide.AddReset(static () =>
                {
                    _isRegistered = false;
                    Clear();
                });
            }
            msgDisposables[typeof(T)] = MessageBroker.Default.Receive<T>().DelayFrame(_lifetimeFrames, FrameSteps.EndOfFrame).Subscribe(ReferencePool.Release);
        }
        return ReferencePool.Acquire<T>();
    }

    /// <summary>Empties all pools. Called after a battle.</summary>
    public static void Clear()
    {
        ReferencePool.ClearAll();
        foreach (var release in msgDisposables.Values)
        {
            release.Dispose();
        }
        msgDisposables.Clear();
    }
}
