namespace Vantor.Engine;

/// <summary>Disposes objects together with a component.</summary>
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
}
