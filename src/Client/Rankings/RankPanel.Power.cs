using Assets.Scripts.Sys.RankList;
using RankMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Rank;

/// <content>Players and guilds by power.</content>
public sealed partial class RankPanel
{
    /// <summary>Places that are asked for at once.</summary>
    private const int _page = 200;

    private bool isGlobal = true;
    private bool isGlobalGuild = true;

    private void HearPower()
    {
        this.Hear<MSG_RESP_RANK_TOP_PLAYERS_LOAD>(SysMessageTypes.SMT_RankList_TopList, On_SMT_RankList_TopList);
        this.Hear<MSG_RESP_RANK_TOP_GUILD_LOAD>(SysMessageTypes.SMT_RankList_TopGuild, On_SMT_RankList_TopGuild);
        this.Hear(SysMessageTypes.SMT_Guild_CREATE, SetTopMySelfAreaShowHide);
        this.Hear(SysMessageTypes.SMT_GuildViewReturnRankPanel, ReturnFromGuild);
    }

    /// <summary>The player may have joined one.</summary>
    private void ReturnFromGuild()
    {
        if (curTabId == Guilds)
        {
            SetTopMySelfAreaShowHide();
            Ask(Guilds);
        }
    }

    private RankPanel_PlayerView CreatePlayers()
    {
        var view = CreateView<RankPanel_PlayerView>(ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_PlayerView_prefab);
        view.RequestTopRankList += OnRequestTopRankList;
        return view;
    }

    private RankPanel_GuildView CreateGuilds()
    {
        var view = CreateView<RankPanel_GuildView>(ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_GuildView_prefab);
        view.RequestTopGuildList += OnRequestTopGuildList;
        return view;
    }

    /// <param name="start">The first place, from 0.</param>
    private void OnRequestTopRankList(bool global, int start)
    {
        isGlobal = global;
        RankListSys.GetInstance().RequestTopList(global, (uint)start, (uint)start + _page - 1);
    }

    private void OnRequestTopGuildList(bool global, int start)
    {
        isGlobalGuild = global;
        var own = GuildSys.GetInstance().hasGuild ? GuildSys.GetInstance().GuildData?.GuildMsgData?.LanguageType : null;
        var language = own ?? (global ? (int)EM_LanguageType.E_ALL : GameStringMgr.GetInstance().CurLanguageId);
        RankListSys.GetInstance().RequestTopGuild(global, (uint)start, (uint)start + _page - 1, language);
    }

    private void On_SMT_RankList_TopList(int Result, MSG_RESP_RANK_TOP_PLAYERS_LOAD list)
    {
        if (Result == 0 && ViewOf<RankPanel_PlayerView>(Players) is var view && view != null)
        {
            if (list.RankList.Count == 0)
            {
                view.NoListData(list);
            }
            else
            {
                view.InitData(list, isGlobal);
            }
            ShowOwnPlace(Players, list.OwnRank?.Rank);
        }
    }

    private void On_SMT_RankList_TopGuild(int Result, MSG_RESP_RANK_TOP_GUILD_LOAD list)
    {
        if (Result == 0 && ViewOf<RankPanel_GuildView>(Guilds) is var view && view != null)
        {
            if (list.RankList.Count == 0)
            {
                view.NoListData(list);
            }
            else
            {
                view.InitData(list, isGlobalGuild);
            }
            ShowOwnPlace(Guilds, list.OwnRank?.Rank);
        }
    }

    /// <summary>An answer may come when the player looks at another tab already.</summary>
    private void ShowOwnPlace(int tab, int? place)
    {
        if (tab == curTabId)
        {
            ShowOwnPlace(place ?? _none);
        }
    }
}
