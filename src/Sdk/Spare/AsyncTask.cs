namespace Vantor.SDK;

/// <summary>
/// Base class of tasks that run on a background thread and handle the result on the main thread. If <see cref="DoInBackground"/> throws,
/// <see cref="OnPostExecute"/> isn't called.
/// </summary>
public abstract class AsyncTask<TParams, TResult>(VantorBehaviour behaviour)
{
    /// <summary>Starts the task. It can be started several times at once.</summary>
    public void Excute(TParams parameters) => Background.Run(() =>
    {
        var result = DoInBackground(parameters);
        behaviour.AddRunnable(() => OnPostExecute(result));
    }).Forget();

    protected abstract TResult DoInBackground(TParams parameters);

    /// <summary>Called on the main thread with the result.</summary>
    protected abstract void OnPostExecute(TResult result);
}
