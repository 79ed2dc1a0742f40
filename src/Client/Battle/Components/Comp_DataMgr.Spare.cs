namespace Vantor.Battle.Components;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class Comp_DataMgr
{
    /// <summary>Whether the player or the tutorial chooses a side. False for boss and reward dungeons, where the player chooses as well.</summary>
    public bool NeedShowDirBtns() => Kind.IsGuided || (Kind.ChoosesSide && eCombatType is not (E_CombatType.BossDungeon or E_CombatType.RewardDungeon));
}
