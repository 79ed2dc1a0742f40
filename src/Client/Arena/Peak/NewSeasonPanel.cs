using ArenaMsg;
using Vantor.Controller.Sound;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Arena.Peak;

/// <summary>The panel with the player's tier in an arena and its rewards. Opens when the player reaches a new tier or a season has ended.</summary>
public sealed class NewSeasonPanel : UIBase_Input
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Showdown.Prefab.NewSeasonPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Bg");
        // Shows the player's best heroes.
        ArenaStage.Open(Controls.Get("Image_Stage"), from: new Vector3(0, 7.5f, -40), lookAt: new Vector3(0, 5.6f, 0)).Celebrate();
    }

    /// <param name="titleId">Text id of the title.</param>
    /// <param name="gradeId">Index of the tier within its arena, from 0. Unlike other grades, doesn't include the step.</param>
    /// <param name="subId">Index of the step within the tier, from 0.</param>
    /// <param name="rewardList">The rewards; null to show none and play no fanfare.</param>
    public void ShowSeasonGradeInfo(int titleId, int gradeId, int subId, List<ArenaRewardInfo>? rewardList, EM_ARENA_TYPE arena = EM_ARENA_TYPE.EArenaPlunder)
    {
        const int fanfareSound = 718;
        var shownTier = ArenaTiers.Get(arena, gradeId);
        Controls.Get<Label>("Text_Title").Text = Text(titleId);
        Controls.Get<Label>("Text_Grade").Text = shownTier.GetName(subId + 1);
        Controls.Get<Image>("Image_Grade").Sprite = shownTier.Badge;
        Controls.Get<Image>("Image_Sub").Sprite = ArenaTiers.GetStepBadge(subId + 1);
        if (rewardList != null)
        {
            RewardCells.Show(Controls.Get("Content"), RewardCells.ToRewards(rewardList));
            SoundController.singleton.PlaySound(fanfareSound, source: null);
        }
    }
}
