namespace Vantor.Battle.Components;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class Comp_DataMgr
{
    /// <summary>Whether to show buttons for choosing the side from which to attack.</summary>
    public bool NeedShowDirBtns() => Kind.IsGuided || (Kind.ChoosesSide && eCombatType is not (E_CombatType.BossDungeon or E_CombatType.RewardDungeon));
}
