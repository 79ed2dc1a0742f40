namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for treasures.</content>
public sealed partial class PlayerState
{
    /// <summary>The island that the player's treasure map has last shown; null when it is gone.</summary>
    public TREASURE_MAP? Treasure { get; set; }

    /// <summary>The day for which the used maps are counted.</summary>
    public long TreasureDay { get; set; }

    public int OwnMapsUsed { get; set; }

    public int TeamMapsUsed { get; set; }
}
