namespace Vantor.Battle;

/// <summary>A step of loading.</summary>
/// <param name="task">The work; null if there is nothing to do.</param>
internal readonly record struct AsyncLoadOperation(Func<Task>? task)
{
    /// <param name="progress">Called when the step is done, but not if it fails.</param>
    public async Task Do(Action progress)
    {
        if (task != null)
        {
            await task();
        }
        progress();
    }
}
