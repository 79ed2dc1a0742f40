using Assets.Scripts.Sys.RankList;
using RankMsg;
using Vantor.Sys.Guild;
using Vantor.UI.Guild;

namespace Vantor.UI.Rank;

/// <content>The part with the rankings of players and guilds by power.</content>
public sealed partial class RankPanel
{
    /// <summary>The last rank that is requested, counted from 0.</summary>
    private const uint _lastRankToRequest = 199;

    // Whether the rankings of players and of guilds include all languages.
    private bool isGlobal = true;
    private bool isGlobalGuild = true;

    private void HearPowerRankingMessages()
    {
        this.Hear<MSG_RESP_RANK_TOP_PLAYERS_LOAD>(SysMessageTypes.SMT_RankList_TopList, ShowPlayers);
        this.Hear<MSG_RESP_RANK_TOP_GUILD_LOAD>(SysMessageTypes.SMT_RankList_TopGuild, ShowGuilds);
        this.Hear(SysMessageTypes.SMT_Guild_CREATE, SetTopMySelfAreaShowHide); // updates the controls beside the player's rank
        this.Hear(SysMessageTypes.SMT_GuildViewReturnRankPanel, UpdateGuildRanking);
    }

    /// <summary>Updates the ranking of guilds, because the player may have joined one.</summary>
    private void UpdateGuildRanking()
    {
        if (curTabId == Guilds)
        {
            SetTopMySelfAreaShowHide();
            RequestList(Guilds);
        }
    }

    private RankPanel_PlayerView CreatePlayersPage()
    {
        var page = CreatePage<RankPanel_PlayerView>(ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_PlayerView_prefab);
        page.RequestTopRankList += OnRequestTopRankList;
        return page;
    }

    private RankPanel_GuildView CreateGuildsPage()
    {
        var page = CreatePage<RankPanel_GuildView>(ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_GuildView_prefab);
        page.RequestTopGuildList += OnRequestTopGuildList;
        return page;
    }

    private void OnRequestTopRankList(bool global)
    {
        isGlobal = global;
        RankListSys.GetInstance().RequestTopList(global, start: 0, _lastRankToRequest);
    }

    private void OnRequestTopGuildList(bool global)
    {
        isGlobalGuild = global;
        // The server only uses the language if the ranking isn't global.
        var guildLanguage = GuildSys.GetInstance().hasGuild ? GuildSys.GetInstance().GuildData?.GuildMsgData?.LanguageType : null;
        var playerLanguage = (int)LanguageType.GetType(LanguageType.NameOf(GameStringMgr.GetInstance().CurLanguageId));
        var language = guildLanguage ?? (global ? (int)EM_LanguageType.E_ALL : playerLanguage);
        RankListSys.GetInstance().RequestTopGuild(global, start: 0, _lastRankToRequest, language);
    }

    private void ShowPlayers(MSG_RESP_RANK_TOP_PLAYERS_LOAD list)
    {
        var page = PageOf<RankPanel_PlayerView>(Players);
        if (page == null)
        {
            return;
        }
        if (list.RankList.Count == 0)
        {
            page.NoListData(list);
            return;
        }
        page.InitData(list, isGlobal);
        ShowOwnRank(Players, list.OwnRank?.Rank);
    }

    private void ShowGuilds(MSG_RESP_RANK_TOP_GUILD_LOAD list)
    {
        var page = PageOf<RankPanel_GuildView>(Guilds);
        if (page == null)
        {
            return;
        }
        if (list.RankList.Count > 0)
        {
            page.InitData(list, isGlobalGuild);
            ShowOwnRank(Guilds, list.OwnRank?.Rank);
            return;
        }
        page.NoListData(list);
        if (curTabId == Guilds)
        {
            _ownRank = _noRank;
            Controls.Get<Label>("Text_MySelf").Text = $"{Text(_yourRankText)}{Colon}{Text(SharedTexts.Unranked)}";
        }
    }

    /// <summary>Shows the player's rank, unless the player has switched to another tab.</summary>
    private void ShowOwnRank(int tab, int? rank)
    {
        if (tab == curTabId)
        {
            ShowOwnRank(rank ?? _noRank);
        }
    }
}
