using Vantor.Sys.KingExpedition;

namespace Vantor.UI.KingExp;

/// <summary>The bosses of the expedition, to be beaten one after the other.</summary>
public sealed class BossListPanel : UIBase_Panel
{
    /// <summary>The player fights this one.</summary>
    public event Action<int>? BossChosen;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.KingExp.Prefab.BossListPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        var bosses = SchemeMgr.singleton.GetBossRuchInfoMgr();
        var beaten = KingExpeditionSys.GetInstance().GetKingExpeditionData()?.CurBossStageId ?? 0;
        var rows = Controls.Get<InfiniteScrollView2>("Content");
        rows._OnItemShow += (row, index) => row.GetOrAddComponent<BossItem>().InitItem(bosses.GetBossRuchInfo(index + 1)!, Choose);
        rows.Init(bosses.GetBossRuchInfoList()._List.Count - 1, ABResourcesFolder.GetInstance().UI.KingExp.Prefab.BossItem_prefab.LoadTemplate(), beaten);
        KingExpeditionSys.GetInstance().SeeBosses();
    }

    private void Choose(int boss)
    {
        Close();
        BossChosen?.Invoke(boss);
    }
}
