namespace Vantor.UI.MonsterSiege;

/// <summary>The panel with the rewards that all players get for the score that they reach together.</summary>
public sealed class MonsterSiegePreviewTips : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.MonsterSiege.Prefab.MonsterSiegePreviewTips_prefab;

    public override void OnCreate()
    {
        CloseWith("BtnClose");
        MapSiegeRewardInfo[] rows = [.. SchemeMgr.singleton.GetMapSiegeRewardInfoMgr().aInfoList_Global._List.Values];
        var list = Controls.Get<InfiniteScrollView2>("Content");
        list._OnItemShow += (cell, index) => cell.GetOrAddComponent<MonsterSiegePreviewItem>().Init(rows[index]);
        list.Init(rows.Length, Controls.Get("PreviewItem"));
    }
}
