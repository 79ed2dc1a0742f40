namespace Vantor.UI.Battle.HomeLandDefense;

/// <summary>A round of a stage: from where the enemies come, and what it brings to withstand them.</summary>
public sealed class HomeLandDefense_RewardBox : SkinPart
{
    private int roundId;
    private bool isOpen;

    /// <summary>With the round's number, from 1, and whether it was won.</summary>
    public event Action<int, bool>? RewardBoxClickEvent;

    /// <param name="round">From 0.</param>
    /// <param name="isNext">Its reward is the next to be won, if the player is in this stage.</param>
    public void InitRewardBox(int round, int stage, TowerRoundInfo info, bool isLast, bool isNext)
    {
        const int roundText = 90034;
        roundId = round;
        isOpen = round < HomeLandDefense_Barrier.RoundsHeld(stage);
        Controls.Get<Label>("Text_Round").Text = Text(roundText, (round + 1).ToString());
        Controls.Get("Image_Garrision").SetActive(isOpen);
        Controls.Get("Image_Line").SetActive(!isLast);
        Controls.Get("Image_Now").SetActive(isNext && stage == PlayerSys.GetInstance().GetPlayerData().HomeDefStage);
        SiegeStage.ShowSides(info, (side, isAttacked) => Controls.Get($"Side{side}").SetActive(isAttacked));
        ShowReward(info.AwardList.FirstOrDefault());
    }

    protected override void Created() => Controls.OnClick("Button_Self", () => RewardBoxClickEvent?.Invoke(roundId + 1, isOpen));

    private void ShowReward(QuestReward? reward)
    {
        var icons = UIResourcesMgr.GetInstance();
        var item = reward is { ItemId: > 0 } ? SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(reward.ItemId) : null;
        Controls.Get("Image_Icon").SetActive(reward != null);
        Controls.Get<Image>("Image_Icon").Sprite = item != null ? icons.GetItemIcon(item.Icon) : icons.GetResoucesIcon_Small_ById(-(reward?.ItemId ?? 0));
        Controls.Get<Image>("Img_Quality").Sprite = icons.GetItemQuality(item?.Quality ?? 1);
        Controls.Get<Label>("Text_Num").Text = reward == null ? "" : UITools.GetInstance().ShowNumber((uint)reward.Num);
    }
}
