namespace Vantor.UI.Main.BuildingTips;

/// <summary>The kinds of tips over buildings.</summary>
public enum TipType
{
    /// <summary>The time left until construction or an upgrade is finished.</summary>
    UpgradeProcess = 0,

    /// <summary>The building has resources to collect.</summary>
    BuildingResource = 1,

    /// <summary>The player can unlock something at the resonance crystal. No screen shows this tip yet.</summary>
    HeroSync = 2,

    /// <summary>A hero that guards no building can be assigned to this one.</summary>
    HeroGarrision = 3,

    /// <summary>Events are running. No screen shows this tip yet.</summary>
    Activity = 4,
}
