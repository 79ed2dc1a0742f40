using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>A row with the gifts for a player level.</summary>
public sealed class LordLvGiftItem : BattlePassPointItem
{
    protected override int LockedTip => 150092;

    protected override string NameOf(PassStep step) => $"{GameStringMgr.GetInstance().GetLv()}{step.Goal}";

    protected override void Claim(int step, int option) => LordLvGiftSys.GetInstance().RequestLordLvGiftGetReward(step, option);
}
