using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>A step of the pass for raids.</summary>
public class ArenaRankPassItem : BattlePassPointItem
{
    protected override int LockedTip => 150092;

    protected override void Claim(int step, int option) => BattlePassSys.GetInstance().RequestArenaRankPassGetReward(step, option);
}
