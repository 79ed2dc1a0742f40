using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>A row with a step of the raid pass, which the code calls arena rank pass.</summary>
public class ArenaRankPassItem : BattlePassPointItem
{
    protected override int LockedTip => SharedTexts.PremiumIsLocked;

    /// <param name="option">Which rewards of the step to claim: 1 the free ones, 2 the premium ones, 3 both.</param>
    protected override void Claim(int step, int option) => BattlePassSys.GetInstance().RequestArenaRankPassGetReward(step, option);
}
