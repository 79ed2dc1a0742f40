using Vantor.Sys.Quest;
using Vantor.UI.Quest;

namespace Vantor.UI.Achievement;

/// <summary>A reward box for achievement points, with the progress from the previous box to this one.</summary>
public sealed partial class AchievementPointRewarItem : SkinPart
{
    /// <summary>Index of the box, from 0.</summary>
    private int _ItemId;
    private AchievementStatus _AchievementStatus;

    private static AchievementSys Achievements => AchievementSys.GetInstance();

    /// <summary>All reward boxes. The AchievementRank of a box is the number of points that it needs.</summary>
    private static List<AchievementRankInfo> Boxes => SchemeMgr.singleton.GetAchievementInfoMgr().GetAchievementRankInfoList()._List;

    /// <param name="ItemId">Index of the box, from 0.</param>
    public void Init(int ItemId)
    {
        _ItemId = ItemId;
        Controls.OnClick("Button_Box", Open);
    }

    public void Show()
    {
        Owner.SetActive(_ItemId < Boxes.Count);
        if (_ItemId >= Boxes.Count)
        {
            return;
        }
        var points = Achievements.GetAchievementRewardPoint();
        var previousPoints = _ItemId == 0 ? 0 : Boxes[_ItemId - 1].AchievementRank;
        var neededPoints = Boxes[_ItemId].AchievementRank;
        _AchievementStatus = Achievements.HasGotAchievementRankReward(_ItemId) ? AchievementStatus.Rewarded : AchievementStatus.CanReward;
        if (points < neededPoints)
        {
            _AchievementStatus = AchievementStatus.Running;
        }
        var isTaken = _AchievementStatus == AchievementStatus.Rewarded;
        Controls.Get<Image>("Image_Pro").FillAmount = Math.Clamp((points - previousPoints) / (float)(neededPoints - previousPoints), 0, 1);
        Controls.Get<Label>("Text_Point").Text = neededPoints.ToString();
        Controls.Get<Image>("Image_Box").Sprite = QuestBox.PictureOf(_ItemId, isOpen: false);
        Controls.Get<Image>("Image_Box_Open").Sprite = QuestBox.PictureOf(_ItemId, isOpen: true);
        Controls.Get("Image_Box").SetActive(!isTaken);
        Controls.Get("Image_Box_Open").SetActive(isTaken);
        PlayEffect(_AchievementStatus == AchievementStatus.CanReward);
    }

    /// <summary>Shows or hides the effect of a box that can be opened.</summary>
    public void PlayEffect(bool isOn) => Controls.Get("Image_Box").GetOrAddComponent<BoxShine>().Show(Controls.Get("GO_Ready"), isOn);

    private void Open()
    {
        if (_AchievementStatus == AchievementStatus.CanReward)
        {
            Achievements.RequestAchievementRankReward(_ItemId);
            return;
        }
        var status = _AchievementStatus == AchievementStatus.Rewarded ? BoxStatus.Taken : BoxStatus.NotEarned;
        UIMgr.instance.OpenPanel<QuestRewardTip>().ShowItemList(Boxes[_ItemId].AchievementReward, Text(SharedTexts.RewardPreview), "", (int)status);
    }
}
