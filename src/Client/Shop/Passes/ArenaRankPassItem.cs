using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>A row with a step of the raid pass.</summary>
public class ArenaRankPassItem : BattlePassPointItem
{
    protected override int LockedTip => 150092;

    protected override void Claim(int step, int option) => BattlePassSys.GetInstance().RequestArenaRankPassGetReward(step, option);
}
