using ArenaMsg;
using Vantor.Sys.Arena;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Rank;

/// <content>The players of the three arenas by points.</content>
public sealed partial class RankPanel
{
    private static ArenaSys Arenas => ArenaSys.GetInstance();

    /// <summary>The arenas have their numbers in the order of their tabs.</summary>
    private static EM_ARENA_TYPE ArenaOf(int tab) => (EM_ARENA_TYPE)(tab - Showdown);

    private void HearArenas()
    {
        this.Hear<MSG_RESP_RANK_WORLD>(SysMessageTypes.SMT_Arena_Rank, On_SMT_Arena_Rank);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, ShowOwnArenaPlace);
    }

    private RankPanel_ArenaView CreateArena(int tab)
    {
        var view = CreateView<RankPanel_ArenaView>(ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_ArenaView_prefab);
        view.RefreshArenaDataEvent += () => OnRefreshArenaDataEvent(tab);
        return view;
    }

    private static void OnRefreshArenaDataEvent(int tab)
    {
        Arenas.RequestRanking(eRankType.ERtSelf, ArenaOf(tab));
        Arenas.RequestRanking(eRankType.ERtWorld, ArenaOf(tab));
    }

    private void On_SMT_Arena_Rank(MSG_RESP_RANK_WORLD list)
    {
        if (ViewOf<RankPanel_ArenaView>((int)list.ArenaType + Showdown) is var view && view != null)
        {
            view.InitRankItem(list, PlayerSys.GetInstance().GetPlayerData()._RankArenaRefreshTime);
        }
    }

    private void ShowOwnArenaPlace()
    {
        var own = curTabId switch
        {
            Showdown => Arenas.GetShowdownRankData(),
            Peak => Arenas.GetPeakRankData(),
            Raids => Arenas.GetPlunderRankData(),
            _ => null,
        };
        if (own == null)
        {
            return;
        }
        ShowOwnPlace((int)own.Ranking - 1);
        if (curTabId == Showdown)
        {
            Controls.Get("Image_ArenaPoint").GetComponentInChildren<Label>(includeInactive: true)!.Text = own.Point.ToString();
        }
        else if (curTabId == Peak)
        {
            Controls.Get<Image>("Image_ArenaDuan").Sprite = ArenaClasses.GetBadge(ArenaClasses.Find(own.ArenaType, (int)own.Point));
        }
    }
}
