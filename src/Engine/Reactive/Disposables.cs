using R3;

namespace Vantor.Engine;

/// <summary>Disposes objects together: with a component, or all that are in a list. Most of them are subscriptions.</summary>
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

    /// <summary>Calls the handler for every message of a type that <see cref="MessageBroker.Default"/> delivers, until the list's objects are disposed.</summary>
    public static void Hear<T>(this List<IDisposable> subscriptions, Action<T> handler) => subscriptions.Add(MessageBroker.Default.Receive<T>().Subscribe(handler));

    /// <summary>Disposes all objects in the list, and empties it.</summary>
    public static void DisposeAll(this List<IDisposable> disposables)
    {
        disposables.ForEach(static disposable => disposable.Dispose());
        disposables.Clear();
    }
}
