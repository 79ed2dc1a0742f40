using R3;

namespace Vantor.Engine;

/// <summary>Disposes subscriptions and other objects: when a component is destroyed, or all objects of a list at once.</summary>
public static class Disposables
{
    /// <summary>Disposes an object when the component is destroyed, or at once if it already is.</summary>
    public static T AddTo<T>(this T disposable, Component owner) where T : IDisposable
    {
        if (owner == null)
        {
            disposable.Dispose();
            return disposable;
        }
        owner.AddDisposable(disposable);
        return disposable;
    }

    /// <summary>Subscribes a handler to all messages of a type from <see cref="MessageBroker.Default"/>, and adds the subscription to the list.</summary>
    public static void Hear<T>(this List<IDisposable> subscriptions, Action<T> handler) => subscriptions.Add(MessageBroker.Default.Receive<T>().Subscribe(handler));

    /// <summary>Disposes all objects in the list, and empties it.</summary>
    public static void DisposeAll(this List<IDisposable> disposables)
    {
        disposables.ForEach(static disposable => disposable.Dispose());
        disposables.Clear();
    }
}
