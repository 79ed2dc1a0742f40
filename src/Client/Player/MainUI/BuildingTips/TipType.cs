namespace Vantor.UI.Main.BuildingTips;

/// <summary>What floats over a building.</summary>
public enum TipType
{
    /// <summary>How long it is still being built or upgraded.</summary>
    UpgradeProcess = 0,

    /// <summary>There is something to collect.</summary>
    BuildingResource = 1,

    /// <summary>The resonance crystal has something for the player.</summary>
    HeroSync = 2,

    /// <summary>A hero could live here.</summary>
    HeroGarrision = 3,

    /// <summary>Events are going on.</summary>
    Activity = 4,
}
