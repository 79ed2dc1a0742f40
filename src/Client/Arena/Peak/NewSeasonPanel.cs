using ArenaMsg;
using Vantor.Controller.Sound;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Arena.Peak;

/// <summary>A class over the cheering arena, and what it brings. A touch goes on.</summary>
public sealed class NewSeasonPanel : UIBase_Input
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Showdown.Prefab.NewSeasonPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Bg");
        ArenaStage.Open(Controls.Get("Image_Stage"), new Vector3(0, 7.5f, -40), new Vector3(0, 5.6f, 0)).Celebrate();
    }

    /// <param name="titleId">A text.</param>
    /// <param name="gradeId">The class, from 0, and its step likewise.</param>
    /// <param name="rewardList">Null where there is nothing to celebrate.</param>
    public void ShowSeasonGradeInfo(int titleId, int gradeId, int subId, List<ArenaRewardInfo>? rewardList, EM_ARENA_TYPE arena = EM_ARENA_TYPE.EArenaPlunder)
    {
        const int fanfare = 718;
        var reached = ArenaClasses.Get(arena, gradeId);
        Controls.Get<Label>("Text_Title").Text = Text(titleId);
        Controls.Get<Label>("Text_Grade").Text = reached.Name;
        Controls.Get<Image>("Image_Grade").Sprite = reached.Badge;
        Controls.Get<Image>("Image_Sub").Sprite = ArenaClasses.GetStepBadge(subId + 1);
        if (rewardList != null)
        {
            RewardCells.Show(Controls.Get("Content"), RewardCells.Of(rewardList));
            SoundController.singleton.PlaySound(fanfare, (SceneObject?)null);
        }
    }
}
