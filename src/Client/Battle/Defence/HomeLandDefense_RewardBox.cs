namespace Vantor.UI.Battle.HomeLandDefense;

/// <summary>A round of the Homeland Defence: the sides from which the enemies attack, and the reward for winning it.</summary>
public sealed class HomeLandDefense_RewardBox : SkinPart
{
    /// <summary>Index of the round, from 0.</summary>
    private int roundId;

    /// <summary>Whether the player has won the round.</summary>
    private bool _isWon;

    /// <summary>Raised when the round is clicked; the arguments are its number, from 1, and whether the player has won it.</summary>
    public event Action<int, bool>? RewardBoxClickEvent;

    /// <param name="roundId">Index of the round, from 0.</param>
    /// <param name="clickStageId">The stage that is shown.</param>
    /// <param name="isShow">Whether the round is shown at all.</param>
    /// <param name="questReward">The reward for winning the round; null for none.</param>
    /// <param name="isShowLine">Whether another round follows.</param>
    public void InitRewardBox(int roundId, int clickStageId, bool isShow, QuestReward? questReward, bool isShowLine)
    {
        const int roundText = 90034;
        this.roundId = roundId;
        var wonRounds = HomeLandDefense_Barrier.CountWonRounds(clickStageId);
        _isWon = roundId < wonRounds;
        Controls.Get<Label>("Text_Round").Text = Text(roundText, (roundId + 1).ToString());
        ShowReward(questReward);
        Controls.Get("Image_Garrision").SetActive(_isWon); // a check mark over the reward
        Controls.Get("Image_Line").SetActive(isShowLine);
        // Marks the first round that the player hasn't won yet.
        Controls.Get("Image_Now").SetActive(roundId == wonRounds && clickStageId == PlayerSys.GetInstance().GetPlayerData().HomeDefStage);
        HomelandDefenceScene.ForEachSide(
            SchemeMgr.singleton.GetHomeLandDefenseInfoMgr().GetTowerRoundInfo(clickStageId, roundId + 1), (side, isAttacked) => Controls.Get($"Side{side}").SetActive(isAttacked));
        Owner.SetActive(isShow);
    }

    protected override void Created() => Controls.OnClick("Button_Self", () => RewardBoxClickEvent?.Invoke(roundId + 1, _isWon));

    private void ShowReward(QuestReward? reward)
    {
        var icons = UIResourcesMgr.GetInstance();
        var item = reward is { ItemId: > 0 } ? SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(reward.ItemId) : null;
        var resourceType = -(reward?.ItemId ?? 0); // rewards with a negative id are resources
        Controls.Get("Image_Icon").SetActive(reward != null);
        Controls.Get<Image>("Image_Icon").Sprite = item != null ? icons.GetItemIcon(item.Icon) : icons.GetResoucesIcon_Small_ById(resourceType);
        Controls.Get<Image>("Img_Quality").Sprite = icons.GetItemQuality(item?.Quality ?? 1);
        Controls.Get<Label>("Text_Num").Text = reward?.Num.ToString() ?? "";
    }
}
