namespace Vantor.Battle.Components;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class Comp_DataMgr
{
    /// <summary>The player, or the tutorial, chooses a side. Bosses and rewards don't count, although the player does so there, too.</summary>
    public bool NeedShowDirBtns() => Kind.IsGuided || (Kind.ChoosesSide && eCombatType is not (E_CombatType.BossDungeon or E_CombatType.RewardDungeon));
}
