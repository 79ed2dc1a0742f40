namespace Vantor.Battle;

/// <summary>A step of loading.</summary>
/// <param name="task">Null for one that takes no time.</param>
internal readonly record struct AsyncLoadOperation(Func<Task>? task)
{
    /// <param name="progress">Told when it is done, unless it has failed.</param>
    public async Task Do(Action progress)
    {
        if (task != null)
        {
            await task();
        }
        progress();
    }
}
