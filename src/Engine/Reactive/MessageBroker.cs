using R3;

namespace Vantor.Engine;

/// <summary>
/// Carries messages from senders to whoever wants messages of exactly that type: within the sender's call, in the order of
/// the subscriptions. What a receiver publishes is delivered before the call goes on. An error ends that receiver's turn
/// and is logged.
/// </summary>
public sealed class MessageBroker
{
    private readonly Dictionary<Type, object> _subjects = [];

    /// <summary>The one that all parts of the game share.</summary>
    public static MessageBroker Default { get; private set; } = new();

    public void Publish<T>(T message)
    {
        if (_subjects.TryGetValue(typeof(T), out var subject))
        {
            ((Subject<T>)subject).OnNext(message);
        }
    }

    /// <summary>Subscribing to it gives a handle whose disposal ends the subscription.</summary>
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
