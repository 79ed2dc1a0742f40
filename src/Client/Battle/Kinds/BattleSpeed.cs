namespace Vantor.Battle;

/// <summary>How fast a battle runs.</summary>
public enum BattleSpeed
{
    /// <summary>The battle runs faster while it is behind the server.</summary>
    WithServer,

    /// <summary>The battle always runs at normal speed.</summary>
    Normal,

    /// <summary>The battle keeps the speed that was set last.</summary>
    Unchanged,
}
