using GuildMsg;
using MailMsg;
using Vantor.Net;
using Vantor.Sys.Guild;
using Vantor.Sys.Mail;
using Vantor.UI;
using Vantor.UI.Compents;
using Vantor.UI.Guide;
using Vantor.UI.Guild;

namespace Vantor.Tests.Guild;

/// <summary>
/// Tests the screens of guilds. In the panel of the player's guild, Btn_Type1 shows the guild, Btn_Type2 its members, and Btn_Type3 its management.
/// </summary>
public sealed class GuildScreenTests : IDisposable
{
    /// <summary>Number of the resource "gems".</summary>
    private const int _gems = 2;

    /// <summary>Id of a guild that reviews applications.</summary>
    private const ulong _reviewingGuild = 1;

    /// <summary>Id of a guild that every player can join.</summary>
    private const ulong _openGuild = 3;

    /// <summary>Enough seconds for a simulated player to join the player's guild or apply. This happens every 20 seconds.</summary>
    private const int _joinSeconds = 21;

    /// <summary>Seconds after leaving a guild until the player can join or found one again.</summary>
    private const int _waitingSeconds = 12 * 3600;

    private readonly TestGame _game = TestGame.Playing();

    public GuildScreenTests()
    {
        _game.ReachHighestLevel();
        _game.Press("Btn_Menu_Guild");
        _game.Until(() => _game.IsShown("GuildGuidePanel(Clone)"));
    }

    private static GuildSys Guild => GuildSys.GetInstance();

    /// <summary>Whether the list of guilds is open and shows a guild's power.</summary>
    private bool IsGuildListLoaded => _game.IsShown("Text_Comb");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Player_founds_and_manages_a_guild()
    {
        CreateGuild();
        GatherMembers();
        OpenUpgrade();
        ChangeSettings();
        InvitePlayersAgain();
    }

    [Fact]
    public void Joined_guild_opens_if_the_player_has_closed_the_list()
    {
        Guild.RequestJoinGuild(_openGuild, guildServerId: 1); // as if the answer to "Btn_Join" came late
        _game.Until(() => _game.IsShown("GuildViewPanel(Clone)") && !_game.IsShown("GuildGuidePanel(Clone)"));
    }

    [Fact]
    public void Administration_opens_before_a_slow_server_has_sent_the_guild_again()
    {
        _game.CreateOwnGuild();
        _game.ClosePanels();
        NetManager.GetInstance().UnregisterReceiveDataCallback(typeof(MSG_RESP_GET_GUILD_INFO)); // as if this message were late
        _game.Press("Btn_Menu_Guild");
        _game.Press("Btn_Type3");
        Assert.True(_game.IsShown("Button_Setting"));
    }

    [Fact]
    public void Player_finds_joins_and_leaves_a_guild()
    {
        OpenGuildList();
        _game.Until(() => _game.IsShown("Btn_Join")); // a button of the list, which joins the selected guild
        _game.Type("InputField", "lantern");
        _game.Press("Btn_Search");
        _game.Until(() => _game.IsShown("GO_Content") && _game.TextOf("Text_Desc") == "Everyone can join. Our only rule: be kind.");
        _game.Press("Btn_Join");
        _game.Until(() => Guild.hasGuild && _game.IsShown("GuildViewPanel(Clone)"));

        _game.Press("Btn_Type2");
        _game.Until(() => _game.TextOf("Text_Member") == "Members(2)");
        _game.Press("Btn_Type3");
        _game.Press("Button_Update");
        _game.WaitForMessage("Only higher ranks of your guild can do this.");
        _game.Press("Button_Union"); // lists the other guilds, which a member can't join
        _game.Until(() => IsGuildListLoaded);
        Assert.False(_game.IsShown("Btn_Join"));
        UIMgr.instance.CloseFirstPanel();
        _game.Pass(1);
        _game.Press("Button_Out");
        _game.Press("Btn_Ok");
        _game.Until(() => !Guild.hasGuild && !_game.IsShown("GuildViewPanel(Clone)"));

        _game.Press("Btn_Menu_Guild");
        _game.Press("Btn_Create");
        _game.Until(() => _game.IsShown("Text_Msg1") && _game.TextOf("Text_Msg1").StartsWith("You can join or create a guild in 1", StringComparison.Ordinal)); // 11 or 12 hours

        _game.Clock.Pass(_waitingSeconds);
        Guild.RequestJoinGuild(_reviewingGuild, guildServerId: 1);
        _game.Until(() => Guild.GetApplyGuildTimeout(_reviewingGuild) > 0);
        _game.Clock.Pass(6); // the guild answers after 5 seconds
        _game.WaitForMessage("Welcome to your new guild!");
        _game.Until(() => _game.IsShown("GuildViewPanel(Clone)"));
    }

    [Theory]
    [InlineData("Btn_Create", "GuildCreateModifyPanel(Clone)")]
    [InlineData("Button_Invite", "InviteListPanel(Clone)")]
    public void Panel_of_the_joined_guild_opens_after_the_current_panel_closes(string button, string panel)
    {
        Guild.RequestJoinGuild(_reviewingGuild, guildServerId: 1);
        _game.Until(() => Guild.GetApplyGuildTimeout(_reviewingGuild) > 0);
        _game.Press(button);
        _game.Until(() => _game.IsShown(panel));
        _game.Clock.Pass(6); // the guild answers after 5 seconds
        _game.WaitForMessage("Welcome to your new guild!");
        Assert.True(_game.IsShown(panel));
        _game.Press(Key.Escape);
        _game.Until(() => _game.IsShown("GuildViewPanel(Clone)"));
    }

    [Fact]
    public void Invitation_can_be_accepted_after_the_waiting_time()
    {
        Guild.RequestJoinGuild(_openGuild, guildServerId: 1);
        _game.Until(() => Guild.hasGuild);
        Guild.RequestExitGuild();
        _game.Until(() => !Guild.hasGuild);
        _game.Clock.Pass(31); // simulated guilds send invitations every 30 seconds
        _game.Until(static () => MailSys.GetInstance().GuildInviteUnread > 0);
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList() != null);

        var guild = MailSys.GetInstance().GetMailList()!.MailData.Single(static mail => mail.Sheet?.Invitation != null).Sheet.Invitation.GuildId;
        Guild.VerityInvite(guild, PlayerSys.GetInstance().GetUserId(), result: true, guildServerId: 1);
        _game.Pass(1);
        Assert.False(Guild.hasGuild); // the player can't join a guild yet
        _game.Clock.Pass(_waitingSeconds);
        Guild.VerityInvite(guild, PlayerSys.GetInstance().GetUserId(), result: true, guildServerId: 1);
        _game.Until(() => Guild.hasGuild);
    }

    /// <summary>When the server replies, the next application moves to where the player is clicking.</summary>
    [Theory]
    [InlineData(0)] // a double click
    [InlineData(1)] // the player clicks again because the server is slow
    public void Two_clicks_refuse_only_one_application(double secondsUntilReply)
    {
        _game.CreateOwnGuild();
        var server = _game.Server!.Game;
        using (server.TakeTurn())
        {
            foreach (var player in server.SimulatedPlayers.All.Where(player => server.Guilds.Of(player.Role.UserId) == null).Take(2))
            {
                server.Guilds.Of(PlayerSys.OwnId)!.Applications[player.Role.UserId] = server.Clock.Seconds;
            }
        }
        Guild.RequestGuildInfo();
        _game.Until(() => Guild.GuildData!.GuildMsgData!.ApplyList.Count == 2);
        UIMgr.instance.OpenPanel<GuildConfigPanel>().ShowCheckItem();
        _game.Pass(1);
        _game.Press("Btn_Refuse");
        _game.Pass(secondsUntilReply);
        server.Send(new MSG_RESP_REVIEW());
        _game.Pass(0.2);
        _game.Press("Btn_Refuse");
        _game.Pass(1);
        Assert.Single(Guild.GuildData!.GuildMsgData!.ApplyList);
        Assert.Equal(3, server.Guilds.Of(PlayerSys.OwnId)!.Ranks.Count); // nobody has joined
    }

    [Fact]
    public void Invitations_open_one_after_the_other()
    {
        const string panel = "InviteJoinPanel(Clone)";
        const ulong otherGuild = 2;
        foreach (var guild in (ulong[])[_reviewingGuild, otherGuild, _openGuild, _openGuild])
        {
            _game.Server!.Game.Send(new MSG_NOTICE_INVITATION { GuildId = guild, GuildServerId = 1 });
        }
        _game.Until(() => _game.IsShown(panel));
        _game.Press($"{panel}/Btn_Close"); // the second click of a double click that has closed another invitation
        _game.Pass(2);
        Assert.Equal("Harbour Watch", _game.TextOf($"{panel}/Text_Name")); // otherwise, the player could join another guild by mistake
        _game.Press($"{panel}/Btn_Close");
        _game.Pass(2);
        Assert.Equal("晴空", _game.TextOf($"{panel}/Text_Name"));
        _game.Press($"{panel}/Btn_Close");
        _game.Pass(2);
        Assert.Equal("Lantern Hall", _game.TextOf($"{panel}/Text_Name"));
        _game.Press($"{panel}/Btn_Close");
        _game.Pass(3);
        Assert.False(_game.IsShown(panel)); // the second invitation of the same guild
        _game.Server!.Game.Send(new MSG_RESP_GUILD_SUMMARY { CurMembers = 25, MaxMembers = 25 }); // the guild has become full since its invitation
        _game.WaitForMessage("This guild is full.");
    }

    /// <summary>The invitation opens by itself. Players who are clicking quickly at that moment would join a guild by mistake.</summary>
    [Fact]
    public void Invitation_waits_for_a_guide_and_for_the_end_of_quick_clicks()
    {
        const string panel = "InviteJoinPanel(Clone)";
        const int expeditionHint = 9800;
        _game.ClosePanels();
        GuidePanel.StartDebugGuide(expeditionHint, debugMode: true);
        _game.Pass(1);
        using (_game.Server!.Game.TakeTurn())
        {
            _game.Server.Game.Guilds.All.Single(static guild => guild.Info.Id == _openGuild).Invited.Add(PlayerSys.OwnId);
        }
        _game.Server.Game.Send(new MSG_NOTICE_INVITATION { GuildId = _openGuild, GuildServerId = 1 });
        _game.Pass(3);
        Assert.False(_game.IsShown(panel));

        UIMgr.instance.ClosePanel<GuidePanel>();
        _game.Until(() => _game.IsShown(panel));
        for (var click = 0; click < 6; click++)
        {
            _game.Press($"{panel}/Button_Verity");
            _game.Pass(0.3);
        }
        Assert.False(Guild.hasGuild);
        _game.Pass(1);
        _game.Press($"{panel}/Button_Verity");
        _game.Until(() => Guild.hasGuild);
    }

    [Fact]
    public void Invitations_start_with_the_oldest_and_are_marked_as_read_together()
    {
        MAIL_INFO Invitation(long id, long sent, string leader) => new()
        {
            Id = id,
            SendTime = sent,
            Type = (int)MAIL_TYPE.MtUnionInvite,
            Sheet = new MAIL_SHEET { Invitation = new GUILD_INVITATION { MasterName = leader } },
        };
        _game.Server!.Game.Send(new MSG_RESP_MAIL_LOAD { MailData = { Invitation(1, 100, "Mirabel"), Invitation(2, 50, "Corvin") } });
        _game.Until(() => _game.IsShown("InviteListPanel(Clone)"));
        Assert.Equal("Corvin", _game.TextOf("InviteListPanel(Clone)/Text_MasterName"));

        // A click on an invitation marks all of them as read. This request has no id.
        MSG_REQUEST_MAIL_OPERATE? request = null;
        _game.Server.Game.Received += (kind, body) => request = kind == MsgTypes._MSG_REQUEST_MAIL_OPERATE ? MSG_REQUEST_MAIL_OPERATE.Parser.ParseFrom(body) : request;
        _game.Press("InviteListPanel(Clone)/Item1");
        Assert.Equal("Mirabel", _game.TextOf("InviteListPanel(Clone)/Text_MasterName"));
        _game.Until(() => request is { Id: 0, Aciton: MAIL_ACTION.MaBatchRead });
        _game.Pass(1); // the list is loaded again, without these invitations, because the server doesn't have them
        Assert.Equal("Mirabel", _game.TextOf("InviteListPanel(Clone)/Text_MasterName")); // the selected invitation is still shown beside the list

        _game.Press(Key.Escape);
        _game.Until(() => _game.IsShown("GuildGuidePanel(Clone)"), "the panel for joining or founding a guild");
    }

    [Fact]
    public void Declined_invitation_can_no_longer_be_accepted()
    {
        var server = _game.Server!.Game;
        foreach (var guild in (ulong[])[_reviewingGuild, _openGuild])
        {
            server.Deliver(PlayerSys.OwnId, server.Guilds.CreateInvitation(server.Guilds.Find(guild)!));
        }
        _game.Press("Button_Invite");
        _game.Until(() => _game.IsShown("InviteListPanel(Clone)/Button_Cancel"));
        _game.Press("InviteListPanel(Clone)/Button_Cancel");
        var join = Scene.Find("InviteListPanel(Clone)")!.GetComponent<ControlIndex>()!.Get<Button>("Button_Verity");
        _game.Until(() => !join.Interactable);
        _game.Press("InviteListPanel(Clone)/Item0");
        Assert.True(join.Interactable);

        using (server.TakeTurn())
        {
            var guild = server.Guilds.Find(_reviewingGuild)!;
            for (var member = 1ul; guild.Ranks.Count < server.Guilds.MaxMembersOf(guild) - 1; member++) // leaves the last place for the player
            {
                guild.Ranks[member] = (int)EM_GuildRankType.E_MEMBER;
            }
        }
        _game.Press("InviteListPanel(Clone)/Button_Verity");
        _game.WaitForMessage("Welcome to your new guild!");
    }

    [Fact]
    public void Ranking_of_guilds_is_updated_when_the_player_joins_a_guild()
    {
        _game.Press(Key.Escape);
        _game.Press("Btn_Rank");
        _game.Press("Btn_Tab3"); // the ranking of guilds
        _game.Press("Button_GuildAdd");
        OpenGuildList();
        Guild.RequestJoinGuild(_openGuild, guildServerId: 1);
        _game.Until(() => _game.IsShown("GuildViewPanel(Clone)"));
        _game.Pass(1);
        _game.Press("Btn_Close");
        _game.Until(() => _game.IsShown("RankPanel(Clone)") && !_game.IsShown("Button_GuildAdd") && _game.TextOf("Text_MySelf") != "Unranked", "the updated ranking");
    }

    [Theory]
    [InlineData(_reviewingGuild, true)] // the application can be accepted when there is room again
    [InlineData(_openGuild, false)]
    public void Full_guild_accepts_applications_only_if_it_reviews_them(ulong guild, bool acceptsApplications)
    {
        OpenGuildList();
        var row = Guild.GetGuildList()!.ToList().FindIndex(other => other.Id == guild);
        var entry = Guild.GetGuildList()![row];
        entry.MemberCount = GuildSettingMgr.GetMaxMembers(entry.Level);
        _game.Press($"ListContent/Item{row}");
        var button = Scene.Find("GuildListPanel(Clone)")!.GetComponent<ControlIndex>()!.Get<Button>("Btn_Join");
        Assert.Equal(("Full", acceptsApplications), (button.Owner.GetComponentInChildren<Label>()!.Text, button.Interactable));
    }

    [Fact]
    public void Late_answer_to_an_application_does_not_mark_another_guild_as_applied()
    {
        OpenGuildList();
        foreach (var (guild, text) in ((ulong, string)[])[(_openGuild, "Join"), (_reviewingGuild, "Applied")])
        {
            _game.Press($"ListContent/Item{Guild.GetGuildList()!.ToList().FindIndex(other => other.Id == guild)}");
            _game.Server!.Game.Send(new MSG_RESP_APPLY_JOIN_GUILD { GuildId = _reviewingGuild, TimeOut = SysMgr.GetInstance().ServerTime_Second + 1000 });
            _game.Until(static () => Guild.GetApplyGuildTimeout(_reviewingGuild) > 0);
            _game.Pass(0.1);
            Assert.Equal(text, _game.TextOf("GuildListPanel(Clone)/Btn_Join"));
        }
    }

    [Fact]
    public void Application_to_a_full_guild_stays_open()
    {
        const ulong isolde = 1002; // a simulated player
        _game.CreateOwnGuild();
        var (guilds, guild) = (_game.Server!.Game.Guilds, _game.Server.Game.Guilds.Of(PlayerSys.GetInstance().GetUserId())!);
        guild.Applications[isolde] = _game.Server.Game.Clock.Seconds;
        for (var member = 1ul; !guilds.IsFull(guild); member++) // adds members until the guild is full
        {
            guild.Ranks[member] = (int)EM_GuildRankType.E_MEMBER;
        }
        UIMgr.instance.OpenPanel<GuildConfigPanel>().ShowCheckItem();
        Guild.VerifyJoinGuild(new APPLY_LIST_ITEM { UserId = isolde }, agree: true);
        _game.WaitForMessage("This guild is full.");
        Assert.Contains(isolde, guild.Applications);
    }

    [Fact]
    public void Applications_can_be_answered_after_the_guild_has_been_loaded_again()
    {
        _game.CreateOwnGuild();
        var guild = _game.Server!.Game.Guilds.Of(PlayerSys.OwnId)!;
        for (var applicants = 1; applicants <= 2; applicants++)
        {
            _game.Clock.Pass(_joinSeconds);
            _game.Until(() => Guild.GuildData!.GuildMsgData!.ApplyList.Count == applicants);
        }
        UIMgr.instance.OpenPanel<GuildConfigPanel>().ShowCheckItem();
        _game.Pass(1);
        var (first, second) = (guild.Applications.Keys.First(), guild.Applications.Keys.Last());

        ReloadAfter(() => guild.Applications.Remove(first)); // another officer has answered
        _game.Press("Item0/Btn_Agree");
        _game.WaitForMessage("This application no longer exists.");
        ReloadAfter(() => _game.Server.Game.Find(second)!.Power.Power++);
        _game.Press("Item0/Btn_Agree");
        _game.Until(() => guild.Ranks.ContainsKey(second) && _game.IsShown("GO_NoItem"));

        void ReloadAfter(Action change)
        {
            using (_game.Server.Game.TakeTurn()) // so that no other thread saves the guild meanwhile
            {
                change();
            }
            var before = Guild.GuildData!.GuildMsgData;
            Guild.RequestGuildInfo(); // happens whenever a member joins or leaves
            _game.Until(() => Guild.GuildData.GuildMsgData != before);
            _game.Pass(0.5); // a faster click would count as a double click
        }
    }

    [Fact]
    public void Double_tap_upgrades_the_guild_by_one_level()
    {
        _game.CreateOwnGuild();
        using (_game.Server!.Game.TakeTurn()) // so that no other thread saves the guild meanwhile
        {
            _game.Server.Game.Guilds.AddFunds(_game.Server.Game.Guilds.Of(PlayerSys.GetInstance().GetUserId())!, 1_000_000);
        }
        _game.Until(static () => GuildUpgradeView.CanPlayerBuyLevel());
        UIMgr.instance.OpenPanel<GuildUpgradeView>();
        foreach (var level in (int[])[2, 3])
        {
            _game.Press("Button_Upgrade");
            _game.Until(() => _game.TextOf("Text_CurLv") == $"Lv.{level}");
            _game.Press("Button_Upgrade"); // the second tap: ignored, because it comes right after an upgrade
            _game.Pass(1);
            Assert.Equal(level, Guild.GuildData!.GuildMsgData!.Level);
        }
    }

    [Fact]
    public void Level_that_another_member_buys_isnt_followed_by_the_next_one()
    {
        _game.CreateOwnGuild();
        var (guilds, guild) = (_game.Server!.Game.Guilds, _game.Server.Game.Guilds.Of(PlayerSys.OwnId)!);
        using (_game.Server.Game.TakeTurn()) // so that no other thread saves the guild meanwhile
        {
            guilds.AddFunds(guild, 1_000_000);
        }
        _game.Until(static () => GuildUpgradeView.CanPlayerBuyLevel());
        UIMgr.instance.OpenPanel<GuildUpgradeView>();
        _game.Pass(1);
        using (_game.Server.Game.TakeTurn())
        {
            guilds.RaiseLevel(guild, guild.Ranks.Keys.Last());
        }
        _game.Until(static () => Guild.GuildData!.GuildMsgData!.Level == 2);
        _game.Press("Button_Upgrade");
        _game.Pass(1);
        Assert.Equal((2, "Lv.2"), (guild.Info.Level, _game.TextOf("Text_CurLv")));
    }

    [Fact]
    public void Expired_application_makes_room_for_a_new_one()
    {
        // A player can only apply to a few guilds at a time. Here, all earlier applications have expired.
        const int longAgo = 1;
        _game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player =>
        {
            foreach (var (index, application) in player.Guild.GuildApplyInfo.Index())
            {
                (application.GuildId, application.Timeout) = ((ulong)index + 10, longAgo);
            }
        });
        Guild.RequestJoinGuild(_reviewingGuild, guildServerId: 1);
        _game.Until(() => Guild.GetApplyGuildTimeout(_reviewingGuild) > 0);
    }

    [Fact]
    public void New_guild_search_ignores_earlier_results()
    {
        foreach (var name in (string[])["lantern", "harbour", "harbour"]) // the repeated search must not list its guild twice
        {
            Guild.RsetGuildList();
            Guild.RequestGuildList(EM_LanguageType.E_ALL, GetGuildListType.GgltFormal, name);
        }
        _game.Until(() => Guild.GetGuildList() != null);
        _game.Pass(1);
        Assert.Equal("Harbour Watch", Assert.Single(Guild.GetGuildList()!).Name);

        // If a page has no guilds, the next one is requested, unless the player has stopped the search.
        var requestCount = 0;
        _game.Server!.Game.Received += (kind, _) => requestCount += kind == MsgTypes._MSG_REQUEST_GET_GUILD_LIST ? 1 : 0;
        _game.Server.Game.Send(new MSG_RESP_GET_GUILD_LIST { Cursor = 7 });
        _game.Until(() => requestCount == 1);
        _game.Pass(1);
        Guild.StopRequeestList();
        _game.Server.Game.Send(new MSG_RESP_GET_GUILD_LIST { Cursor = 8 });
        _game.Pass(1);
        Assert.Equal(1, requestCount);
    }

    [Fact]
    public void Guild_list_keeps_its_position_when_more_guilds_load()
    {
        OpenGuildList();
        const int pageSize = 20;
        _game.Server!.Game.Send(new MSG_RESP_GET_GUILD_LIST { Cursor = pageSize, GuildList = { Enumerable.Range(100, pageSize).Select(static id => new GUILD_LIST_ITEM { Id = (ulong)id, Level = 1, LanguageType = 2 }) } });
        _game.Until(static () => Guild.GetGuildList()!.Count > pageSize);
        var list = Scene.Find("GuildListPanel(Clone)")!.GetComponent<ControlIndex>()!.Get<InfiniteScrollView3>("ListContent");
        Assert.Equal(Guild.GetGuildList()!.Count + 1, list._ItemCount); // the last row stands for further guilds
        list.SetContentPosByItemId(pageSize); // scrolls down to this row, so that further guilds are requested
        Assert.True(_game.IsShown("Text_Loading"));
        _game.Until(() => list._ItemCount == Guild.GetGuildList()!.Count); // there are no further guilds, so the row is gone
        Assert.NotEqual(0, list.GetCurItemId()); // the list hasn't returned to the top
    }

    [Fact]
    public void Member_list_returns_to_the_top_only_after_an_expulsion()
    {
        const int firstMember = 100;
        OpenGuildList();
        Guild.RequestJoinGuild(_openGuild, guildServerId: 1);
        _game.Until(() => _game.IsShown("GuildViewPanel(Clone)"));
        _game.Press("Btn_Type2");
        _game.Until(() => _game.TextOf("Text_Member") == "Members(2)");
        _game.Pass(1); // the tab requests the members again
        _game.Server!.Game.Send(new MSG_RESP_GET_GUILD_MEMBER_LIST
        {
            Version = 1000,
            MemberList = { Enumerable.Range(firstMember, 30).Select(static id => new MEMBER_LIST_ITEM { UserId = (ulong)id, Rank = (int)EM_GuildRankType.E_MEMBER }) },
        });
        _game.Until(() => _game.TextOf("Text_Member") == "Members(30)");
        var list = Scene.Find("GuildViewPanel_MemberView(Clone)")!.GetComponent<ControlIndex>()!.Get<InfiniteScrollView2>("Content");
        list.SetContentPosByItemId(15);
        var firstVisible = list.GetCurItemId();
        Assert.NotEqual(0, firstVisible);

        // One member leaves, and the player expels another one.
        _game.Server.Game.Send(new MSG_NOTICE_GUILD_UPDATE { Id = _openGuild, RemovePlayerId = firstMember });
        _game.Until(() => _game.TextOf("Text_Member") == "Members(29)");
        Assert.Equal(firstVisible, list.GetCurItemId());
        _game.Server.Game.Send(new MSG_RESP_KICK_OUT_GUILD { Id = firstMember + 1 });
        _game.Until(() => _game.TextOf("Text_Member") == "Members(28)");
        Assert.Equal(0, list.GetCurItemId());
    }

    /// <summary>Opens the list of guilds that the player can join.</summary>
    private void OpenGuildList()
    {
        _game.Press("Btn_Join");
        _game.Until(() => IsGuildListLoaded);
    }

    /// <summary>Founds a guild. The form refuses missing and invalid entries.</summary>
    private void CreateGuild()
    {
        Give(_gems, 600);
        _game.Press("Btn_Create");
        _game.Until(() => _game.IsShown("Btn_CreateOrModify"));
        _game.Press("Btn_CreateOrModify");
        _game.WaitForMessage("Please enter a guild name.");
        _game.Type("InputField_Name", "Tidewater");
        _game.Type("InputField_ShortName", "7");
        Assert.Equal("", TextIn("InputField_ShortName")); // the short name must begin with a letter
        _game.Type("InputField_ShortName", "TI-");
        Assert.Equal("TI", TextIn("InputField_ShortName")); // the text is cut off at the first invalid character
        _game.Type("InputField_ShortName", "DE");
        _game.Press("Btn_CreateOrModify");
        _game.WaitForMessage("Choose its language");
        _game.Press("Btn_LanguageChange");
        _game.Press("GuildInfoChoosePanel(Clone)/Item1"); // Chinese
        _game.Press("Button_Confirm");
        _game.Press("Btn_CreateOrModify");
        Assert.Equal("200", _game.TextOf("GO_Res")); // the price in gems
        _game.Press("Button_OK");
        _game.Until(() => _game.IsShown("GuildViewPanel(Clone)") && _game.TextOf("Text_Name") == "[TIDE]Tidewater");
        Assert.NotEmpty(Guild.GuildData!.GuildMsgData!.Notice);
        Assert.Equal((int)EM_LanguageType.E_ZHCN, Guild.GuildData.GuildMsgData.LanguageType);
    }

    /// <summary>Invites players. The guild can be managed after two of them have joined. A third one applies to join, and is accepted.</summary>
    private void GatherMembers()
    {
        _game.Press("Btn_Type3");
        _game.WaitForMessage("The guild needs all 2 founding signatures first."); // members who join count as signatures
        _game.Press("Btn_Type2");
        _game.Press("Button_Recruit");
        var invitation = "";
        _game.Server!.Game.Received += (kind, body) => invitation = kind == MsgTypes._MSG_REQUEST_TALK ? ChatMsg.MSG_REQUEST_TALK.Parser.ParseFrom(body).TalkContent : invitation;
        _game.Press("Button_Send"); // invites all players in the world chat
        _game.Pass(0.5);
        Assert.Contains($"|{Guild.GuildData!.GuildMsgData!.Id}|", invitation, StringComparison.Ordinal); // the link leads to this guild
        _game.Press("Btn_Type1");
        Assert.True(_game.IsShown("GO_InviteTime")); // the seconds until the next invitation
        _game.Clock.Pass(_joinSeconds);
        _game.Until(() => _game.TextOf("Text_MemberCount") == "2/25");
        _game.Clock.Pass(_joinSeconds);
        _game.Until(() => _game.TextOf("Text_MemberCount") == "3/25");
        var power = UITools.GetInstance().ShowNumber((ulong)Guild.GetMemberList()!.Sum(static member => (long)member.FightingPower));
        _game.Until(() => _game.TextOf("Text_Power") == power, "the power of all members");
        _game.Clock.Pass(_joinSeconds);
        _game.Until(() => _game.IsShown("Image_Tab3RedTip") && GuildConfigPanel.HasApplications(), "a red dot for an application");
        _game.Press("Btn_Type3");
        _game.Press("Button_Check");
        _game.Until(() => _game.IsShown("Btn_Agree"));
        _game.Press("Btn_Agree");
        _game.Until(() => Guild.GetMemberList()!.Count == 4 && _game.IsShown("GO_NoItem"));
        _game.Pass(0.5); // until the panel has shrunk to the empty list
        _game.Press("Btn_Close2");
        _game.Until(() => !_game.IsShown("Image_Tab3RedTip"));
        Assert.Equal(PlayerSys.GetInstance().GetUserId(), GuildMemberMgr.GetInstance().GetMasterUserId());

        var deputy = Guild.GetMemberList()![^1].UserId;
        Guild.RequestModifyRank(deputy, EM_GuildRankType.E_DEPUTY_MASTER);
        _game.Until(() => Guild.GetMember(deputy)!.Rank == (int)EM_GuildRankType.E_DEPUTY_MASTER);
        _game.Press("Btn_Type2");
        _game.Press("Content/Item1"); // a member below the deputy
        _game.Until(() => _game.IsShown("Btn_Manage"), "the buttons for the member's rank");
        _game.Press("Btn_Manage");
        _game.Until(() => _game.IsShown("GuildInfoChoosePanel(Clone)/Item1"));
        Assert.Equal("Deputy", _game.TextOf("GuildInfoChoosePanel(Clone)/Item1")); // a guild can have two
        _game.Press(Key.Escape);
        _game.Pass(0.5);
        _game.Press("Btn_Type3");
    }

    /// <summary>Gives the guild the funds for an upgrade. A red dot shows this until the player opens the upgrade.</summary>
    private void OpenUpgrade()
    {
        Guild.GuildData!.GuildMsgData!.Money = 1_000_000;
        _game.Until(() => _game.IsShown("Image_Tab3RedTip") && _game.IsShown("Image_UpdateRedTip"), "a red dot for the next level");
        _game.Press("Button_Update");
        _game.Press(Key.Escape);
        _game.Until(() => _game.IsShown("Button_Update") && !_game.IsShown("Image_Tab3RedTip") && !_game.IsShown("Image_UpdateRedTip"));
    }

    /// <summary>Changes the guild's flag and the name of a rank. Another name for the guild costs gems.</summary>
    private void ChangeSettings()
    {
        _game.Press("Button_Out"); // only opens a message: leaders must hand over the leadership before they leave
        _game.Until(() => _game.IsShown("Btn_Ok"));
        _game.Press("Btn_Ok");
        _game.Press("Button_Garrison");
        _game.WaitForMessage("Coming soon");
        _game.Press("Button_Setting");
        var joiningRule = -1;
        _game.Server!.Game.Received += (kind, body) => joiningRule = kind == MsgTypes._MSG_REQUEST_MODIFY_GUILD_INFO ? MSG_REQUEST_MODIFY_GUILD_INFO.Parser.ParseFrom(body).Review : joiningRule;
        ChooseFlag(4);
        const string notice = "Written by another officer";
        ChangeAsOtherOfficer(guild => guild.Notice = notice);
        _game.Press("Btn_CreateOrModify");
        _game.Until(() => Guild.GuildData!.GuildMsgData!.WarFlagIndex == 4);
        Assert.Equal(notice, Guild.GuildData!.GuildMsgData!.Notice);
        Assert.Equal(0, joiningRule); // keeps the joining rule, which another officer may have changed
        Assert.Equal(4u, Guild.GuildData!.GuildMsgData!.MemberCount); // the server only sends what has changed, and the rest must stay
        _game.Pass(0.5); // until the panel shows the saved settings
        ChangeAsOtherOfficer(static guild => guild.WarFlagIndex = 5);
        Scene.Find("InputField_Notice")!.GetComponent<InputField>()!.Text = "";
        _game.Press("Btn_CreateOrModify");
        _game.Until(() => Guild.GuildData!.GuildMsgData!.Notice == "", "the removal of the guild's notice");
        Assert.Equal(5u, Guild.GuildData!.GuildMsgData!.WarFlagIndex);
        // GO_Cost, the price of a new name, is always shown. Text_Tip is a hint that only appears after the name has been edited.
        _game.Type("InputField_Name", " Hall");
        Assert.Equal((false, true), (_game.IsShown("Text_Tip"), _game.IsShown("GO_Cost")));
        _game.Press("InputField_ShortName"); // ends the editing of the name
        Assert.True(_game.IsShown("Text_Tip") && _game.IsShown("GO_Cost"));
        ChooseFlag(2);
        var language = _game.TextOf("Txt_language");
        _game.Press("Btn_LanguageChange");
        _game.Press("GuildInfoChoosePanel(Clone)/Item0");
        _game.Press("Button_Confirm");
        Assert.NotEqual(language, _game.TextOf("Txt_language"));
        _game.Server!.Game.Send(new MSG_RESP_MODIFY_GUILD_INFO { RetCode = (int)GuildRetCode.Msg_Error_Guild_Name_Repeat });
        _game.Until(() => TextIn("InputField_Name") == "Tidewater"); // the new name is already in use, so the old name returns
        Assert.Equal((false, true), (_game.IsShown("Text_Tip"), _game.IsShown("GO_Cost")));
        _game.Press("Btn_LanguageChange");
        _game.Press("Button_Confirm"); // the list has selected the guild's language again
        Assert.Equal(language, _game.TextOf("Txt_language"));
        Scene.Find("InputField_Notice")!.GetComponent<InputField>()!.Text = "Welcome";
        _game.Press("Btn_CreateOrModify");
        _game.Until(() => Guild.GuildData!.GuildMsgData!.Notice == "Welcome");
        Assert.Equal(5u, Guild.GuildData!.GuildMsgData!.WarFlagIndex); // the refusal has also dropped the new flag
        _game.Press("Btn_Review1"); // everyone can join
        _game.Press("Btn_CreateOrModify");
        _game.Until(() => GuildSettingMgr.IsOpenToAll(Guild.GuildData!.GuildMsgData!.Flag), "the new joining rule");

        GuildSettingMgr.ModifyRankName("Captains", currentName: "", EM_GuildRankType.E_ELITE, maxLength: 14);
        _game.Until(() => Guild.GuildData!.GuildMsgData!.RankName[(int)EM_GuildRankType.E_ELITE] == "Captains");
    }

    /// <summary>Changes the settings of the player's guild on the server, and waits until the client has received them.</summary>
    private void ChangeAsOtherOfficer(Action<GUILD_INFO> change)
    {
        var guilds = _game.Server!.Game.Guilds;
        var guild = guilds.Of(PlayerSys.GetInstance().GetUserId())!;
        using (_game.Server.Game.TakeTurn()) // so that no other thread saves the guild meanwhile
        {
            change(guild.Info);
            guilds.SaveAndTell(guild, new MSG_NOTICE_GUILD_UPDATE
            {
                ZeroUpdateFlag = (1 << MSG_NOTICE_GUILD_UPDATE.NoticeFieldNumber) | (1 << MSG_NOTICE_GUILD_UPDATE.WarFlagIndexFieldNumber),
            });
        }
        _game.Until(() => (Guild.GuildData!.GuildMsgData!.Notice, Guild.GuildData.GuildMsgData.WarFlagIndex) == (guild.Info.Notice, guild.Info.WarFlagIndex), "the other officer's change");
    }

    private void ChooseFlag(int flag)
    {
        _game.Press("Btn_FlagReplace");
        _game.Press($"ModifyFlagPanel(Clone)/Item{flag}");
        _game.Press("Button_Save");
    }

    /// <summary>Invites all players in the world chat again, and waits until the next invitation is possible.</summary>
    private void InvitePlayersAgain()
    {
        UIMgr.instance.CloseFirstPanel();
        _game.Pass(1);
        _game.Press("Btn_Type1");
        _game.Press("Button_Invite");
        _game.Press("Button_Send");
        _game.Until(() => _game.IsShown("GO_InviteTime"));
        _game.Pass(62, frame: 0.2);
        Assert.False(_game.IsShown("GO_InviteTime"));
    }

    private static string TextIn(string field) => Scene.Find("GuildCreateModifyPanel(Clone)")!.GetComponent<ControlIndex>()!.Get<InputField>(field).Text;

    private void Give(int resource, int count) => _game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), -resource, count); // resources have negative ids
}
