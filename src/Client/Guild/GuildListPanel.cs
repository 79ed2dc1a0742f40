using GuildMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <summary>The list of all guilds, where a player without a guild can apply.</summary>
public sealed class GuildListPanel : UIBase_Panel
{
    private const int _appliedText = 80019;
    private const int _guildIsFullText = 150034;

    /// <summary>Result code: the player has become a member at once.</summary>
    private const int _admittedCode = 10000;

    /// <summary>The kinds of guilds to search for, with the text ids of their names: all, new ones that still need members, and founded ones.</summary>
    private static readonly (GetGuildListType Kind, int Text)[] _kinds = [(GetGuildListType.GgltAll, 683021), (GetGuildListType.GgltSignature, 683023), (GetGuildListType.GgltFormal, 683022)];

    /// <summary>The list of guilds.</summary>
    private InfiniteScrollView3 _list = null!;
    private SceneObject _rowTemplate = null!;

    /// <summary>The selected guild.</summary>
    private GUILD_LIST_ITEM? guildItem;
    // The chosen filters of the list.
    private EM_LanguageType tempLanType = EM_LanguageType.E_ALL;
    private GetGuildListType tempGuildType = GetGuildListType.GgltAll;

    /// <summary>Whether a new list is being loaded. Its first guild is then selected.</summary>
    private bool firstShow = true;

    private static GuildSys Guild => GuildSys.GetInstance();

    private static IReadOnlyList<GUILD_LIST_ITEM> LoadedGuilds => Guild.GetGuildList() ?? [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildList.Prefab.GuildListPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        CloseWith("Btn_Close");
        _rowTemplate = ABResourcesFolder.GetInstance().UI.Guild.GuildList.Prefab.GuildListPanel_ListItem_prefab.LoadTemplate();
        _list = Controls.Get<InfiniteScrollView3>("ListContent");
        _list._OnItemShow += OnItemShow;
        _list._OnGetItem += static (row, _) => row.GetComponent<GuildListPanel_ListItem>();
        InitFilters();
        Controls.OnClick("Btn_Join", OnJoinClick);
        this.HearResult(SysMessageTypes.SMT_Guild_List, ShowGuilds);
        this.Hear<MSG_RESP_APPLY_JOIN_GUILD>(SysMessageTypes.SMT_Guild_Join, ShowJoinResult);
        this.HearResult(SysMessageTypes.SMT_Guild_Verify_Notice, EnterIfAccepted);
        Controls.Get("GO_Content").SetActive(false);
        Controls.Get("GO_NoList").SetActive(false);
    }

    /// <summary>Clears the list and starts a new search for guilds (here called leagues).</summary>
    public void RequestLeagueList(EM_LanguageType language, GetGuildListType kind, string name)
    {
        firstShow = true;
        Controls.Get("GO_NoList").SetActive(false);
        Controls.Get("GO_Content").SetActive(false);
        Controls.Get("Img_Loading").SetActive(true);
        Guild.RsetGuildList();
        Guild.RequestGuildList(language, kind, name);
    }

    /// <summary>Hides the icon in the title bar, for players who already have a guild.</summary>
    public void HideTitle() => Controls.Get("Btn_Title").SetActive(false);

    private void InitFilters()
    {
        const int allLanguagesText = 683020;
        var languages = Controls.Get<Dropdown>("Button_Language");
        languages.SetOptions([Text(allLanguagesText), .. LanguageType.GetLanguage()]);
        languages.Changed.Add(chosen =>
        {
            tempLanType = chosen == 0 ? EM_LanguageType.E_ALL : (EM_LanguageType)GameStringMgr.GetInstance().GlobalInfo.GlobalList[chosen - 1].LanguageId;
            RequestLeagueList(tempLanType, tempGuildType, "");
        });
        var kinds = Controls.Get<Dropdown>("Button_State");
        kinds.SetOptions(_kinds.Select(static kind => Text(kind.Text)));
        kinds.Changed.Add(chosen =>
        {
            tempGuildType = _kinds[chosen].Kind;
            RequestLeagueList(tempLanType, tempGuildType, "");
        });
        var search = Controls.Get<InputField>("InputField");
        Controls.OnClick("Btn_Search", Search);
        search.Submitted.Add(_ => Search());

        void Search() => RequestLeagueList(EM_LanguageType.E_ALL, GetGuildListType.GgltAll, search.Text);
    }

    private void ShowGuilds(int result)
    {
        var hasMore = result == 0 && Guild.HasNextPage;
        Controls.Get("Img_Loading").SetActive(false);
        Controls.Get("GO_NoList").SetActive(LoadedGuilds.Count == 0);
        Controls.Get("GO_Content").SetActive(LoadedGuilds.Count > 0);
        _list.Init(LoadedGuilds.Count + (hasMore ? 1 : 0), _rowTemplate, Refresh: !firstShow); // a list that gets another page keeps its scroll position
        if (firstShow && LoadedGuilds.Count > 0)
        {
            OnItemClick(0);
        }
        firstShow = false;
    }

    /// <summary>Fills a row. The extra row after the last guild requests the next page.</summary>
    private void OnItemShow(SceneObject row, int index)
    {
        var item = row.GetOrAddComponent<GuildListPanel_ListItem>(added => added.LeagueItemClickEvent += OnItemClick);
        item.InitItem(index, LoadedGuilds.ElementAtOrDefault(index));
        if (index >= LoadedGuilds.Count)
        {
            Guild.RequestGuildList();
        }
    }

    private void OnItemClick(int index)
    {
        if (index >= LoadedGuilds.Count)
        {
            return; // this row stands for the next page, which is being loaded
        }
        _list.SetSelectedItem(index);
        guildItem = LoadedGuilds[index];
        Controls.Get<Image>("Img_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(guildItem.Face);
        Controls.Get<Image>("Image_Flag").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex(guildItem.WarFlagIndex);
        Controls.Get<Label>("Text_Guild").Text = Label.Escape(guildItem.Name);
        Controls.Get<Label>("Txt_Name").Text = Label.Escape(guildItem.MasterName);
        Controls.Get<Label>("Text_Desc").Text = Label.Escape(guildItem.Notice);
        Controls.Get<Label>("Text_Comb").Text = UITools.GetInstance().ShowNumber(guildItem.FightingPower);
        ShowJoinButton();
    }

    /// <summary>Shows whether the player can apply to the selected guild. A full guild still takes applications if it reviews them first.</summary>
    private void ShowJoinButton()
    {
        const int joinText = 80017;
        const int fullText = 80109;
        var isFull = guildItem!.MemberCount >= GuildSettingMgr.GetMaxMembers(guildItem.Level);
        var canApply = !isFull || !GuildSettingMgr.IsOpenToAll(guildItem.Flag);
        var hasApplied = canApply && Guild.GetApplyGuildTimeout(guildItem.Id) > 0;
        Controls.Get("Btn_Join").SetActive(!Guild.hasGuild);
        var text = isFull ? fullText : joinText;
        SetJoinButton(hasApplied ? _appliedText : text, canJoin: canApply && !hasApplied);
    }

    private void SetJoinButton(int text, bool canJoin)
    {
        var button = Controls.Get<Button>("Btn_Join");
        button.Interactable = canJoin;
        button.Owner.SetCaption(Text(text));
    }

    private void OnJoinClick()
    {
        if (guildItem is not { Id: not 0 })
        {
            return;
        }
        if (Guild.GuildData == null) // the server sends this data shortly after the login
        {
            Log.Info("GuildData is null");
        }
        else if (Guild.CanJoinOrExplain())
        {
            Guild.RequestJoinGuild(guildItem.Id, guildItem.GuildServerId);
        }
    }

    private void ShowJoinResult(int result, MSG_RESP_APPLY_JOIN_GUILD reply)
    {
        if (result == _admittedCode || (result == 0 && Guild.hasGuild))
        {
            EnterGuild(message: 0);
            return;
        }
        if (result == 0 && reply.GuildId == guildItem?.Id) // the player may have selected another guild since
        {
            SetJoinButton(_appliedText, canJoin: false);
        }
        Toast((GuildRetCode)result switch
        {
            GuildRetCode.Msg_Error_Guild_None or GuildRetCode.Msg_Error_Guild_Already_Apply => Text(_appliedText), // None means no error
            GuildRetCode.Msg_Error_Guild_Full => Text(_guildIsFullText),
            _ => GuildRefusals.Of(result),
        });
    }

    /// <summary>Opens the guild if it has accepted the player's application.</summary>
    private void EnterIfAccepted(int result)
    {
        if (result == 0)
        {
            EnterGuild(SharedTexts.WelcomeToGuild);
        }
    }

    /// <param name="message">Text id of a message about the new guild; 0 for none.</param>
    private void EnterGuild(int message)
    {
        Close(Immediately: true);
        GuildViewPanel.Enter(message);
    }
}
