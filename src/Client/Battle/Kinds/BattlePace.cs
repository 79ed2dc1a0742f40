namespace Vantor.Battle;

/// <summary>How fast a battle runs.</summary>
public enum BattlePace
{
    /// <summary>Who lags behind the server hurries.</summary>
    WithServer,
    Steady,

    /// <summary>As fast as somebody has set it.</summary>
    AsSet,
}
