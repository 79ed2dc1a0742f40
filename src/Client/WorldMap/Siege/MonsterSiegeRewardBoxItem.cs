using Vantor.Sys.WorldMap;

namespace Vantor.UI.MonsterSiege;

/// <summary>A box with a reward for the player's score in a monster siege.</summary>
public sealed class MonsterSiegeRewardBoxItem : SkinPart
{
    private BoxGlow _glow = null!;
    private bool _canOpen;

    /// <summary>Index of the box, from 0.</summary>
    public int rewardIndex { get; private set; }

    public bool isOpened { get; private set; }

    public MapSiegeRewardInfo curRewardInfo { get; private set; } = null!;

    /// <param name="score">The player's score.</param>
    public void SetRewardBoxInfo(int index, bool opened, MapSiegeRewardInfo row, long score)
    {
        (rewardIndex, isOpened, curRewardInfo) = (index, opened, row);
        _canOpen = !opened && score >= row.Score;
        Controls.Get<Image>("Image").Sprite = UIResourcesMgr.GetInstance().GetBoxIcon(index + 1, opened);
        Controls.Get<Label>("Text_Score").Text = Text(SharedTexts.AtPoints, row.Score.ToString());
        PlayEffect(_canOpen);
    }

    public void PlayEffect(bool isOn) => _glow.Show(isOn);

    protected override void Created()
    {
        _glow = new BoxGlow(Controls.Get("Image"));
        Controls.OnClick("Image", Open);
    }

    private void Open()
    {
        if (_canOpen)
        {
            MainMapSys.GetInstance().RequestMonsterSiegeGetScoreReward(rewardIndex);
            return;
        }
        UIMgr.instance.ClosePanelsAbove(UILayer.Info); // closes MonsterSiegeRankPanel, which contains the boxes and would cover the rewards
        var rewards = MonsterSiegeKillRewardItem.ToQuestRewards(curRewardInfo.Rewards);
        UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList(rewards, Text(SharedTexts.RewardPreview), isOpened ? Text(SharedTexts.Claimed) : "");
    }
}
