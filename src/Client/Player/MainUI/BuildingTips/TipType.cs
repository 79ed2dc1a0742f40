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

    /// <summary>The building is an empty hero camp, and the player has a hero who guards no building.</summary>
    HeroGarrision = 3,

    /// <summary>Events are running. No screen shows this tip yet.</summary>
    Activity = 4,
}
