using GameUtils;
using R3;

namespace Vantor.Battle;

/// <summary>
/// Messages that session, scene and screens of a battle send each other by the <see cref="MessageBroker"/>. They are taken from
/// here, filled and published; two frames later they are free again.
/// </summary>
public static partial class BattleMessageEnum
{
    private const int _framesInUse = 2;

    private static readonly Dictionary<Type, IDisposable> msgDisposables = [];

    public static T Create<T>() where T : BaseMsgReference, new()
    {
        if (msgDisposables.Count == 0)
        {
            ProcessWide.OnForget(Clear);
        }
        if (!msgDisposables.ContainsKey(typeof(T)))
        {
            msgDisposables[typeof(T)] = MessageBroker.Default.Receive<T>()
                .DelayFrame(_framesInUse)
                .Subscribe(static message => ReferencePool.Release(message));
        }
        return ReferencePool.Acquire<T>();
    }

    /// <summary>The battle is over.</summary>
    public static void Clear()
    {
        ReferencePool.ClearAll();
        foreach (var subscription in msgDisposables.Values)
        {
            subscription.Dispose();
        }
        msgDisposables.Clear();
    }
}
