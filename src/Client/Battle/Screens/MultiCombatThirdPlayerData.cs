namespace Vantor.UI.Battle;

/// <summary>A player in the battle screen's list of attackers. Despite the name, this can be any of them, not only a third one.</summary>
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
