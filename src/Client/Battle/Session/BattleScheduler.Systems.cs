namespace Vantor.Battle;

/// <content>What works in a battle, for those who look into it or hold it.</content>
public sealed partial class BattleScheduler
{
    public SystemGroup? serverSystems => _world?.serverSystems;

    public SystemGroup? runtimeSystems => _world?.runtimeSystems;

    /// <summary>Null if there is none of this name, or if it is something else.</summary>
    public T? GetSystem<T>(SystemGroup? systems, string name) where T : class => systems?.Find(name) as T;

    public void ECSWorld_Run() => Switch(true);

    public void ECSWorld_Stop() => Switch(false);

    private void Switch(bool isActive)
    {
        foreach (var systems in (ReadOnlySpan<SystemGroup?>)[runtimeSystems, serverSystems])
        {
            systems?.IsActive = isActive;
        }
    }
}
