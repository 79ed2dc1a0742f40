using ArenaMsg;
using Vantor.Sys.Arena;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Rank;

/// <content>The part with the rankings of the three arenas by points.</content>
public sealed partial class RankPanel
{
    private static ArenaSys Arenas => ArenaSys.GetInstance();

    /// <summary>The arena whose ranking was selected last.</summary>
    private EM_ARENA_TYPE curArenaType;

    private void HearArenaMessages()
    {
        this.Hear<MSG_RESP_RANK_WORLD>(SysMessageTypes.SMT_Arena_Rank, ShowArenaRanking);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, ShowOwnArenaRank);
    }

    private RankPanel_ArenaView CreateArenaPage()
    {
        var page = CreatePage<RankPanel_ArenaView>(ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_ArenaView_prefab);
        page.RefreshArenaDataEvent += OnRefreshArenaDataEvent;
        return page;
    }

    private void RequestArenaRanking(EM_ARENA_TYPE arena)
    {
        curArenaType = arena;
        Arenas.RequestRanking(eRankType.ERtSelf, arena);
        OnRefreshArenaDataEvent();
    }

    private void OnRefreshArenaDataEvent() => Arenas.RequestRanking(eRankType.ERtWorld, curArenaType);

    private void ShowArenaRanking(MSG_RESP_RANK_WORLD list)
    {
        // Showdown is the tab of the first arena. The others follow in the order of their types.
        if (PageOf<RankPanel_ArenaView>((int)list.ArenaType + Showdown) is var page && page != null)
        {
            page.InitRankItem(list, PlayerSys.GetInstance().GetPlayerData()._RankArenaRefreshTime);
        }
        if (list.ArenaType == EM_ARENA_TYPE.EArenaPeak)
        {
            ShowOwnArenaRank(); // a promotion to this arena changes the player's points without SMT_Arena_RefreshSelfRank
        }
    }

    private void ShowOwnArenaRank()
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
        ShowOwnRank((int)own.Ranking - 1); // Ranking counts from 1, and is 0 for no rank
        if (curTabId == Showdown)
        {
            Controls.Get("Image_ArenaPoint").GetComponentInChildren<Label>(includeInactive: true)!.Text = own.Point.ToString();
        }
        else if (curTabId == Peak)
        {
            Controls.Get<Image>("Image_ArenaDuan").Sprite = ArenaTiers.GetBadge(ArenaTiers.Find(own.ArenaType, (int)own.Point));
        }
    }
}
