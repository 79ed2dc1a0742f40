namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>The island that his map has shown last; null when it is gone.</summary>
    public TREASURE_MAP? Treasure { get; set; }

    /// <summary>The day to which these counts belong.</summary>
    public long TreasureDay { get; set; }

    public int OwnMapsUsed { get; set; }

    public int TeamMapsUsed { get; set; }
}
