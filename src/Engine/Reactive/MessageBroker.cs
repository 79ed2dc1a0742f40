using R3;

namespace Vantor.Engine;

/// <summary>
/// Delivers each message to all handlers for exactly its type, in the order in which they were added, before <c>Publish</c>
/// returns. An exception in one handler is logged and doesn't affect the others.
/// </summary>
public sealed class MessageBroker
{
    private readonly Dictionary<Type, object> _subjects = [];

    /// <summary>The message broker for battles and the dungeon editor. Other parts of the game use the bus, <c>SysMessageMgr</c>.</summary>
    public static MessageBroker Default { get; private set; } = new();

    public void Publish<T>(T message)
    {
        if (_subjects.TryGetValue(typeof(T), out var subject))
        {
            ((Subject<T>)subject).OnNext(message);
        }
    }

    /// <summary>Returns an observable of all messages of a type.</summary>
    public Observable<T> Receive<T>()
    {
        if (!_subjects.TryGetValue(typeof(T), out var subject))
        {
            _subjects.Add(typeof(T), subject = new Subject<T>());
        }
        return (Subject<T>)subject;
    }

    internal static void Reset() => Default = new MessageBroker();
}
