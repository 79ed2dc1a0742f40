namespace Vantor.SDK;

/// <summary>Work that takes its time is done on another thread, and what comes of it is taken up on the main one. After a failure nothing is.</summary>
public abstract class AsyncTask<TParams, TResult>(VantorBehaviour behaviour)
{
    /// <summary>Several may run at once.</summary>
    public void Excute(TParams parameters) => Background.Run(() =>
    {
        var result = DoInBackground(parameters);
        behaviour.AddRunnable(() => OnPostExecute(result));
    }).Forget();

    protected abstract TResult DoInBackground(TParams parameters);

    protected abstract void OnPostExecute(TResult result);
}
