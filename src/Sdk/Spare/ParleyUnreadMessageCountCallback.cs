namespace Vantor.SDK;

/// <summary>Receives the number of unread answers from Parley, the publisher's help desk on phones. Passes it to a callback on the main thread.</summary>
public sealed class ParleyUnreadMessageCountCallback(Action<int> callback)
{
    private readonly VantorBehaviour _behaviour = VantorConfigurationManager.Configuration.Game.Behaviour;

    public void OnResult(int count) => _behaviour.AddRunnable(() =>
    {
        UniformLogger.Info(nameof(ParleyHybridHelper), $"unread count{count}");
        callback(count);
    });
}
