namespace Vantor.Battle.Components;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class Comp_DataMgr
{
    /// <summary>
    /// Whether the buttons for choosing a side are shown. They are in the tutorial, and where the player chooses a side, except in boss and reward dungeons.
    /// </summary>
    public bool NeedShowDirBtns() => Kind.IsGuided || (Kind.ChoosesSide && eCombatType is not (E_CombatType.BossDungeon or E_CombatType.RewardDungeon));
}
