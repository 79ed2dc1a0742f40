namespace Vantor.UI.Achievement;

/// <summary>The panel with the contents of all reward boxes for achievement points. The code calls these boxes ranks.</summary>
public sealed class AchievementRanks : UIBase_Panel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Achievement.AchievementList.Prefab.AchievementRanks_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        var rows = Controls.Get<InfiniteScrollView2>("Content");
        rows._OnItemShow += static (cell, index) => cell.GetOrAddComponent<AchievementRewarViewItem>().Show(index);
        rows.Init(
            SchemeMgr.singleton.GetAchievementInfoMgr().GetAchievementRankInfoList()._List.Count,
            ABResourcesFolder.GetInstance().UI.Achievement.AchievementList.Prefab.AchievementRewarViewItem_prefab.LoadTemplate());
    }
}
