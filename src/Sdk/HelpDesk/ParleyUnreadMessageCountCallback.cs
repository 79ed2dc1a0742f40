namespace Vantor.SDK;

/// <summary>Hears from a phone's help desk how many answers the player hasn't read yet, and tells it on the game's thread.</summary>
public sealed class ParleyUnreadMessageCountCallback(Action<int> heard)
{
    private readonly VantorBehaviour _behaviour = VantorConfigurationManager.Configuration.Game.Behaviour;

    public void OnResult(int count) => _behaviour.AddRunnable(() =>
    {
        UniformLogger.Info(nameof(ParleyHybridHelper), $"unread count{count}");
        heard(count);
    });
}
