using Vantor.Sys.HeroCard;
using Vantor.Sys.Quest;

namespace Vantor.UI.HeroCard;

/// <summary>A row with a reward for drawing many heroes: the number of draws, and the reward's items.</summary>
public sealed partial class RewardPreview : SkinPart
{
    /// <summary>Index of the shown reward. Only <see cref="Refresh"/> in RewardPreview.Spare.cs reads this index.</summary>
    private int _RewardId;

    /// <param name="reward">Index of the reward, from 0.</param>
    public void Show(int reward)
    {
        const int drawsText = 86;
        _RewardId = reward;
        var row = SchemeMgr.singleton.GetRaceGiftInfoMgr().GetDrawReward(reward)!;
        Controls.Get<Label>("Text_Comment").Text = Text(drawsText, row.DrawNum.ToString());
        RewardCells.Show(Controls.Get("GO_Items"), row.DrawRewardItemList, isTaken: HeroCardSys.GetInstance().CanNumReward(reward) == BoxStatus.Taken);
    }
}
