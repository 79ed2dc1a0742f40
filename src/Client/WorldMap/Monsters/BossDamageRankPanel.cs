using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.UI.World;

/// <summary>The panel that ranks players by their damage to a lord, a monster that many players attack together.</summary>
public sealed class BossDamageRankPanel : UIBase_Input
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.World.Prefab.BossDamageRankPanel_prefab;

    public override void OnCreate() => CloseWith("Btn_Close");

    /// <param name="rankList">The players, highest damage first; null if there are none.</param>
    /// <param name="npcId">The lord's id in the NPC table.</param>
    /// <param name="ownRank">The player's rank, from 1; 0 for none.</param>
    public void Init(List<LordMonsterInfoData.RankInfo>? rankList, int npcId, long ownRank, long ownDamage)
    {
        var health = SchemeMgr.singleton.GetLordMonsterInfoMgr().GetLordMonsterInfo(npcId)?.BossHp ?? 0;
        Controls.Get("Tips").SetActive(rankList == null);
        if (rankList != null)
        {
            var list = Controls.Get<InfiniteScrollView2>("Content");
            list._OnItemShow += (cell, index) => cell.GetOrAddComponent<BossDamageRankItem>().Init(rankList[index], index, health);
            list.Init(rankList.Count, ABResourcesFolder.GetInstance().UI.World.Prefab.BossDamageRankItem_prefab.LoadTemplate());
        }
        Controls.Get<Label>("Text_MyRank").Text = $"{ownRank}";
        Controls.Get("Text_Unranked").SetActive(ownRank == 0);
        if (WorldMapSystem.Instance.GetUnitData(EUnitType.Home, PlayerSys.OwnId) is not HomeData { role: var self })
        {
            WorldMapSystem.LogWarning("role data is null");
            return;
        }
        Controls.Get<Label>("Text_MyName").Text = BossDamageRankItem.NameOf(self.name, self.userId);
        Controls.Get<Label>("Text_MyLv").Text = $"Lv {self.level}";
        Controls.Get<Label>("Text_MyDamage").Text = BossDamageRankItem.DamageOf(ownDamage, health, "#f7c439");
    }
}
