using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>A row with the gifts for a player level.</summary>
public sealed class LordLvGiftItem : BattlePassPointItem
{
    protected override int LockedTip => SharedTexts.PremiumIsLocked;

    protected override string NameOf(PassStep step) => $"{GameStringMgr.GetInstance().GetLv()}{step.Goal}";

    /// <param name="option">Which rewards of the step to claim: 1 the free ones, 2 the premium ones, 3 both.</param>
    protected override void Claim(int step, int option) => LordLvGiftSys.GetInstance().RequestLordLvGiftGetReward(step, option);
}
