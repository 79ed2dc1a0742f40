using ArenaMsg;
using Vantor.Sys.Arena;
using Vantor.Sys.Building;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>The panel that celebrates the player's new tier, and shows which heroes and features it unlocks.</summary>
public sealed class SkyArena_GradeUpGradeUnLockPanel : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.SkyArena_GradeUpGradeUnLockPanel_prefab;

    public override void OnCreate()
    {
        OpenAnimatonId = -1; // no animation
        CloseWith("Button_Bg");
    }

    public void ShowView(MSG_PUSH_ARENA_GRADE_UPGRADE promotion)
    {
        var reached = ArenaTiers.Of(promotion.ArenaType, promotion.FstRwdGradeId); // FstRwdGradeId is the tier times 100, plus the step
        var currentPoints = ArenaSys.GetInstance().GetPoint(reached.Arena);
        Controls.Get<Image>("Image_Duan").Sprite = reached.Badge;
        Controls.Get<Label>("Text_Duan").Text = reached.Name;
        Controls.Get<Label>("Text_Point").Text = SkyArena_GradeUpGradePanel.PointsIn(reached.Arena).ToString(); // in raids the best score of this season, in the Peak Arena the current points
        Controls.Get<Image>("Image_Pro").FillAmount = ArenaTiers.Get(ArenaTiers.Find(reached.Arena, currentPoints)).GetProgress(currentPoints);
        ShowUnLockInfo(reached);
        ArenaStage.Open(Controls.Get("Image_Stage"), from: new Vector3(0, 7.5f, -40), lookAt: new Vector3(0, 5.6f, 0)).Celebrate();
    }

    private void ShowUnLockInfo(ArenaTier reached)
    {
        // For raids, the panel also shows how many more buildings the current level of the island's core allows.
        var coreLevel = BuildingSys.GetInstance().CoreLevel; // counts from 0
        var limits = reached.Arena == EM_ARENA_TYPE.EArenaPlunder ? ArenaTiers.GetBuildingLimits(coreLevel) : [];
        Controls.Get("GO_Right").SetActive(reached.Cards.Count + limits.Count + reached.Features.Count > 0);
        Controls.Get("GO_Tier").SetActive(reached.Cards.Count + reached.Features.Count > 0);
        Controls.Get("GO_CoreLevel").SetActive(limits.Count > 0);
        Controls.Get<Label>("Text_CoreLevel").Text = Text(SharedTexts.CoreLevel, (coreLevel + 1).ToString());
        RewardCells.Show(Controls.Get("Content"), reached.Cards.Select(static card => new QuestReward { ItemId = card }));
        GloryView_UnLockCardItem.Show(Controls.Get("GO_UnLockRoom"), limits);
        CellRow.Show(
            Controls.Get("GO_UnLockFunc"), ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.UnLockFuncItem_prefab, reached.Features,
            static (UnLockFuncItem cell, int feature) => cell.InitItem(feature));
    }
}
