using GameUtils;
using R3;

namespace Vantor.Battle;

/// <summary>
/// Messages that session, scene and screens of a battle send each other by the <see cref="MessageBroker"/>. Those that come many times a
/// second are taken from the pool by <see cref="Create"/>; the others are new, so that whoever receives one may keep it.
/// </summary>
public static partial class BattleMessageEnum
{
    /// <summary>Frames after which a published message goes back to the pool.</summary>
    private const int _life = 2;

    private static readonly Dictionary<Type, IDisposable> msgDisposables = [];

    private static bool _isKnown;

    /// <summary>A message that was used before: all of its fields have to be set.</summary>
    public static T Create<T>() where T : BaseMsgReference, new()
    {
        if (!msgDisposables.ContainsKey(typeof(T)))
        {
            if (!_isKnown)
            {
                _isKnown = true;
                ProcessWide.OnForget(static () =>
                {
                    _isKnown = false;
                    Clear();
                });
            }
            msgDisposables[typeof(T)] = MessageBroker.Default.Receive<T>().DelayFrame(_life, FrameSteps.EndOfFrame).Subscribe(ReferencePool.Release);
        }
        return ReferencePool.Acquire<T>();
    }

    /// <summary>After a battle: empties all pools.</summary>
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
