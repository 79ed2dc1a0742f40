namespace Vantor.UI.Battle;

/// <summary>Another player in a battle, as the list beside it shows him.</summary>
public sealed class MultiCombatThirdPlayerData
{
    public ulong UId { get; set; }

    /// <summary>The battle's number for him.</summary>
    public int PId { get; set; }

    public string PFaceName { get; set; } = "";

    public string PNickName { get; set; } = "";

    public long PCombat { get; set; }
}
