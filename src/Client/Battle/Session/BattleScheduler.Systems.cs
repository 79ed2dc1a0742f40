namespace Vantor.Battle;

/// <content>The part that gives access to the systems of the battle, to inspect or pause them.</content>
public sealed partial class BattleScheduler
{
    /// <summary>Systems that run once for each logic frame; null outside of battles.</summary>
    public SystemGroup? serverSystems => _world?.serverSystems;

    /// <summary>Systems that run with every tick, even while the battle waits for the server; null outside of battles.</summary>
    public SystemGroup? runtimeSystems => _world?.runtimeSystems;

    /// <summary>Lets the battle's systems run again after <see cref="ECSWorld_Stop"/>.</summary>
    public void ECSWorld_Run() => Switch(true);

    /// <summary>Stops the battle's systems, or lets them run again.</summary>
    private void Switch(bool isActive)
    {
        foreach (var systems in (ReadOnlySpan<SystemGroup?>)[runtimeSystems, serverSystems])
        {
            systems?.IsActive = isActive;
        }
    }
}
