using MapMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.MonsterSiege;

/// <summary>The ranking of players by their damage to lords (strong monsters) since the latest siege began.</summary>
public sealed class MonsterSiegeRankPanel : UIBase_Input
{
    /// <summary>The players, with the highest damage first.</summary>
    private List<ST_PALYER_DAMAGE_DATA> _rankList = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.MonsterSiege.Prefab.MonsterSiegeRankPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        this.Hear<MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK>(SysMessageTypes.SMT_MonsterSiege_RankDamage, RefreshUI);
        Controls.Get("RankItemSelf").SetActive(false);
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += (cell, index) => cell.GetOrAddComponent<MonsterSiegeRankItem>().Init(index + 1, _rankList[index], self: false);
        Controls.Get("ScoreBoxes").AddComponent<MonsterSiegeScoreBoxes>();
        MainMapSys.GetInstance().RequestMonsterSiegeRank_Damage(startIdx: 1);
    }

    /// <summary>Shows the ranking. If nobody has damaged a lord, a hint is shown instead.</summary>
    private void RefreshUI(MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK? reply)
    {
        _rankList = [.. (reply?.Rank ?? []).OrderByDescending(static row => row.Damage)];
        var hasRows = _rankList.Count > 0;
        Controls.Get("Tips").SetActive(!hasRows);
        Controls.Get("RankItemSelf").SetActive(hasRows);
        if (!hasRows)
        {
            return;
        }
        Controls.Get<InfiniteScrollView2>("Content").Init(_rankList.Count, ABResourcesFolder.GetInstance().UI.MonsterSiege.Prefab.MonsterSiegeRankItem_prefab.LoadTemplate());
        var self = Controls.Get("RankItemSelf").GetOrAddComponent<MonsterSiegeRankItem>();
        if (reply!.SelfInfo != null)
        {
            self.Init(reply.SelfRank, reply.SelfInfo, self: true);
        }
        else
        {
            self.Init(RankType.Player, rank: 0, name: "", value: 0, self: true); // the player hasn't damaged a lord
        }
    }
}
