using MapMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.MonsterSiege;

/// <summary>The short ranking of the players who have done the most damage to the lords, the strongest monsters of a siege.</summary>
public sealed class MonsterSiegeMiniRankTips : UIBase_Info
{
    private List<ST_PALYER_DAMAGE_DATA> _rankList = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.MonsterSiege.Prefab.MonsterSiegeMiniRankTips_prefab;

    public override void OnCreate()
    {
        CloseWith("BtnClose");
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += (cell, index) => cell.GetOrAddComponent<MonsterSiegeMiniRankItem>().Init(_rankList[index]);
        this.Hear<MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK>(SysMessageTypes.SMT_MonsterSiege_RankDamage, On_SMT_MonsterSiege_RankDamage);
        MainMapSys.GetInstance().RequestMonsterSiegeRank_Damage(1); // from the first rank on
    }

    private void On_SMT_MonsterSiege_RankDamage(MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK data)
    {
        _rankList = [.. data.Rank.OrderByDescending(static row => row.Damage)];
        Controls.Get("Text_Tips").SetActive(_rankList.Count == 0);
        Controls.Get<InfiniteScrollView2>("Content").Init(_rankList.Count, Controls.Get("MiniRankItem"));
    }
}
