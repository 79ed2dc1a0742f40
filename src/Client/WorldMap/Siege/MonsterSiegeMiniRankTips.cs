using MapMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.MonsterSiege;

/// <summary>Who has hurt the siege's lords most, in short.</summary>
public sealed class MonsterSiegeMiniRankTips : UIBase_Info
{
    private List<ST_PALYER_DAMAGE_DATA> _rankList = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.MonsterSiege.Prefab.MonsterSiegeMiniRankTips_prefab;

    public override void OnCreate()
    {
        CloseWith("BtnClose");
        var list = Controls.Get<InfiniteScrollView2>("Content");
        list._OnItemShow += (cell, index) => cell.GetOrAddComponent<MonsterSiegeMiniRankItem>().Init(_rankList[index]);
        this.Hear<MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK>(SysMessageTypes.SMT_MonsterSiege_RankDamage, data =>
        {
            _rankList = [.. data.Rank.OrderByDescending(static row => row.Damage)];
            Controls.Get("Text_Tips").SetActive(_rankList.Count == 0);
            list.Init(_rankList.Count, Controls.Get("MiniRankItem"));
        });
        MainMapSys.GetInstance().RequestMonsterSiegeRank_Damage(1);
    }
}
