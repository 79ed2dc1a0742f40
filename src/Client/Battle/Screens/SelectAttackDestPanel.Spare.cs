using Vantor.Battle;

namespace Vantor.UI.Battle;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SelectAttackDestPanel
{
    /// <summary>Moves the player's island to another side of the attacked island before the battle.</summary>
    /// <param name="side">2 for the left side, 3 up, 4 right, 5 down.</param>
    public void SetChangeDir(int side)
    {
        direction = side;
        BattleScheduler.singleton.RequestBattle_ChangePlayerDir(Sys_DataMgr.Get_Battle_PlayerID(comp_Data.battleID, comp_Data.ownerUID), side);
    }
}
