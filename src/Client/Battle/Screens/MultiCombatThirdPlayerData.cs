namespace Vantor.UI.Battle;

/// <summary>The data of one of the players who attack together, for their list on the battle screen.</summary>
public sealed class MultiCombatThirdPlayerData
{
    public ulong UId { get; set; }

    /// <summary>The player's number in the battle, not the user id.</summary>
    public int PId { get; set; }

    /// <summary>Id of the player's portrait; empty if it isn't known.</summary>
    public string PFaceName { get; set; } = "";

    public string PNickName { get; set; } = "";

    /// <summary>The player's power.</summary>
    public long PCombat { get; set; }
}
