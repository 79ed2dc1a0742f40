using Assets.Scripts.Sys.RankList;
using RankMsg;
using Vantor.Sys.Guild;
using Vantor.UI.Guild;

namespace Vantor.UI.Rank;

/// <content>The part with the rankings of players and guilds by power.</content>
public sealed partial class RankPanel
{
    /// <summary>The last place that is requested, from 0.</summary>
    private const uint showCount = 199;

    private bool isGlobal = true;
    private bool isGlobalGuild = true;

    private void HearPower()
    {
        this.Hear<MSG_RESP_RANK_TOP_PLAYERS_LOAD>(SysMessageTypes.SMT_RankList_TopList, On_SMT_RankList_TopList);
        this.Hear<MSG_RESP_RANK_TOP_GUILD_LOAD>(SysMessageTypes.SMT_RankList_TopGuild, On_SMT_RankList_TopGuild);
        this.Hear(SysMessageTypes.SMT_Guild_CREATE, SetTopMySelfAreaShowHide);
        this.Hear(SysMessageTypes.SMT_GuildViewReturnRankPanel, ReturnFromGuild);
    }

    /// <summary>Updates the ranking of guilds, because the player may have joined one.</summary>
    private void ReturnFromGuild()
    {
        if (curTabId == Guilds)
        {
            SetTopMySelfAreaShowHide();
            RequestList(Guilds);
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

    private void OnRequestTopRankList(bool global)
    {
        isGlobal = global;
        RankListSys.GetInstance().RequestTopList(global, 0, showCount);
    }

    private void OnRequestTopGuildList(bool global)
    {
        isGlobalGuild = global;
        var own = GuildSys.GetInstance().hasGuild ? GuildSys.GetInstance().GuildData?.GuildMsgData?.LanguageType : null;
        var language = own ?? (global ? (int)EM_LanguageType.E_ALL : (int)LanguageType.GetType(LanguageType.NameOf(GameStringMgr.GetInstance().CurLanguageId)));
        RankListSys.GetInstance().RequestTopGuild(global, 0, showCount, language);
    }

    private void On_SMT_RankList_TopList(MSG_RESP_RANK_TOP_PLAYERS_LOAD list)
    {
        var view = ViewOf<RankPanel_PlayerView>(Players);
        if (view == null)
        {
            return;
        }
        if (list.RankList.Count == 0)
        {
            view.NoListData(list);
            return;
        }
        view.InitData(list, isGlobal);
        ShowOwnPlace(Players, list.OwnRank?.Rank);
    }

    private void On_SMT_RankList_TopGuild(MSG_RESP_RANK_TOP_GUILD_LOAD list)
    {
        var view = ViewOf<RankPanel_GuildView>(Guilds);
        if (view == null)
        {
            return;
        }
        if (list.RankList.Count > 0)
        {
            view.InitData(list, isGlobalGuild);
            ShowOwnPlace(Guilds, list.OwnRank?.Rank);
            return;
        }
        view.NoListData(list);
        if (curTabId == Guilds)
        {
            _ownPlace = _none;
            Controls.Get<Label>("Text_MySelf").Text = $"{Text(_yourRankText)}{Colon}{Text(SharedTexts.Unranked)}";
        }
    }

    /// <summary>Shows the player's place, unless the player has switched to another tab.</summary>
    private void ShowOwnPlace(int tab, int? place)
    {
        if (tab == curTabId)
        {
            ShowOwnPlace(place ?? _none);
        }
    }
}
