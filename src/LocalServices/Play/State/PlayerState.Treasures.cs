namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for treasure maps. For a limited time, each shows a small island on which the player can dig.</content>
public sealed partial class PlayerState
{
    /// <summary>The island that the player's treasure map has last shown; null when its treasure is gone.</summary>
    public TREASURE_MAP? Treasure { get; set; }

    /// <summary>The day for which the used maps are counted, in days of the server clock.</summary>
    public long TreasureDay { get; set; }

    /// <summary>Number of free maps for a single player that were used on <see cref="TreasureDay"/>.</summary>
    public int OwnMapsUsed { get; set; }

    /// <summary>Number of free maps for a team that were used on <see cref="TreasureDay"/>.</summary>
    public int TeamMapsUsed { get; set; }
}
