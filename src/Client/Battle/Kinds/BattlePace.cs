namespace Vantor.Battle;

/// <summary>How fast a battle runs.</summary>
public enum BattlePace
{
    /// <summary>The battle runs faster while it is behind the server.</summary>
    WithServer,
    Steady,

    /// <summary>The battle keeps the speed that was set last.</summary>
    AsSet,
}
