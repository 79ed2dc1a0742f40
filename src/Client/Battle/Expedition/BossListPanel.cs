using Vantor.Sys.KingExpedition;

namespace Vantor.UI.KingExp;

/// <summary>The panel of the Boss Rush: the bosses of the expedition, who have to be beaten one after the other.</summary>
public sealed class BossListPanel : UIBase_Panel
{
    /// <summary>Id of the boss who was beaten last; 0 for none.</summary>
    private int curBossStageId;

    /// <summary>The last stage of the expedition that the player has won.</summary>
    private int curStageId;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.KingExp.Prefab.BossListPanel_prefab;

    public override void OnCreate()
    {
        const int bossesAhead = 6;
        CloseWith("Btn_Close");
        var bosses = SchemeMgr.singleton.GetBossRuchInfoMgr();
        curBossStageId = KingExpeditionSys.GetInstance().GetKingExpeditionData()?.CurBossStageId ?? 0;
        curStageId = KingExpeditionSys.GetInstance().GetCurStage();
        var rows = Controls.Get<InfiniteScrollView2>("Content");
        rows._OnItemShow += (row, index) => row.GetOrAddComponent<BossItem>().InitItem(bosses.GetBossRuchInfo(index + 1)!, curBossStageId, curStageId);
        var bossCount = bosses.GetBossRuchInfoList()._List.Count - 1; // the table begins with a placeholder
        var rowCount = Math.Min(curBossStageId + bossesAhead, bossCount);
        var lastBeatenRow = Math.Max(curBossStageId - 1, 0);
        rows.Init(rowCount, ABResourcesFolder.GetInstance().UI.KingExp.Prefab.BossItem_prefab.LoadTemplate(), SelectedId: lastBeatenRow);
        this.Hear(SysMessageTypes.SMT_BossRuch_Close, () => Close());
        KingExpeditionSys.GetInstance().SetBossTips(hasDot: false);
        Post(SysMessageTypes.SMT_Boss_TipsSet);
    }
}
