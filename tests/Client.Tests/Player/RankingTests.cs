using System.Collections.Concurrent;
using Assets.Scripts.Sys.RankList;
using MailMsg;
using RankMsg;
using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.LocalServices;
using Vantor.Sys.Mail;
using Vantor.UI;
using Vantor.UI.Base;
using Vantor.UI.Compents;
using Vantor.UI.Guild;
using Vantor.UI.Rank;

namespace Vantor.Tests.Player;

/// <summary>Tests the rankings of players and guilds, and the league: a ranking with rewards at the end of each week.</summary>
public sealed class RankingTests : IDisposable
{
    private const string _visit = "VisitorPanel(Clone)";
    private const string _card = "SimplePlayerInfoPanel(Clone)";
    private const string _leagueTab = "Btn_Tab1";
    private const string _playersTab = "Btn_Tab2";
    private const string _guildsTab = "Btn_Tab3";

    private readonly TestGame _game = TestGame.Playing();

    public RankingTests()
    {
        PlayerSys.GetInstance().GetPlayerData().Level = 8;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PlayerLevelUpdate, 8, null);
        _game.Until(() => _game.IsShown("Btn_Rank"));
        _game.Pass(4); // until the new level has been announced
        _game.Press("Btn_Rank");
        _game.Until(() => _game.IsShown("GO_Top1"));
        Assert.Equal("Guilds", _game.TextOf("RankPanel(Clone)/Text_Title"));
        _game.Press(_playersTab);
        _game.Until(() => _game.IsShown("GO_Top1"));
    }

    private static uint Gems => PlayerSys.GetInstance().GetPlayerResource().Gemstone;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Players_can_be_visited_from_the_rankings()
    {
        Assert.Equal("Your rank: 9", _game.TextOf("Text_MySelf"));
        _game.Drag("Item3", new Vector2(0, 300));
        _game.Pass(1);
        _game.Press("Item5");
        _game.Pass(0.5);
        Assert.False(_game.IsShown(_card)); // this is the player's own row, which opens no card

        _game.Drag("Item4", new Vector2(0, -300));
        _game.Pass(1);
        _game.Press("Item0");
        _game.Until(() => _game.IsShown("Btn_Home"));
        Assert.Equal("小川", _game.TextOf("Text_PlayerName"));
        _game.Press("Btn_Home");
        _game.Until(() => SceneController.CurView == E_ViewStatus.VISITOR && _game.IsShown(_visit));

        _game.Press("Btn_Close");
        _game.Until(() => SceneController.CurView == E_ViewStatus.HOME && !_game.IsShown(_visit));
    }

    [Fact]
    public void Each_language_has_its_own_ranking_which_can_be_short_or_empty()
    {
        _game.Press("Button_Local");
        _game.Until(() => _game.TextOf("Text_MySelf") == "Your rank: 7");
        Assert.False(_game.IsShown("Item5")); // this ranking has fewer players

        SendList(new RANK_ROLE_INFO { UserId = 7, Name = "Only" });
        _game.Until(() => _game.TextOf("GO_Top2/Text_Name") == "Null"); // there is no second player
        Assert.Equal("Only", _game.TextOf("GO_Top1/Text_Name"));
        Assert.Equal("Unranked", _game.TextOf("Text_MySelf"));

        SendList();
        _game.Until(() => _game.IsShown("GO_NoData"));
    }

    [Fact]
    public void Arrows_show_who_has_risen_and_fallen_since_the_day_before()
    {
        const int secondsUntilSaved = 300; // the rankings are saved regularly while the player is online
        var server = _game.Server!.Game;
        _game.Clock.Pass(secondsUntilSaved);
        _game.Pass(1);
        _game.Clock.Pass(86_400);
        _game.Pass(1);
        server.ChangePlayer(PlayerSys.GetInstance().GetUserId(), player => player.Power.Power = server.Ranking().ElementAt(3).Power.Power + 1);
        _game.Press(_playersTab);
        _game.Until(() => _game.TextOf("Text_MySelf") == "Your rank: 4"); // it was 9
        Assert.Equal((true, false), (_game.IsShown("Item0/Image_Up"), _game.IsShown("Item0/Image_Down"))); // the podium has the first three
        Assert.Equal((false, true), (_game.IsShown("Item1/Image_Up"), _game.IsShown("Item1/Image_Down")));
    }

    /// <summary>The panel asks for an expired ranking at most every 10 seconds.</summary>
    [Fact]
    public void Expired_ranking_is_requested_again_only_once()
    {
        var requests = 0;
        _game.Server!.Game.Received += (kind, _) => Interlocked.Add(ref requests, kind == MsgTypes._MSG_REQUEST_RANK_TOP_PLAYERS_LOAD ? 1 : 0);
        SendList(new RANK_ROLE_INFO { UserId = 7, Name = "Only" });
        _game.Until(() => _game.TextOf("GO_Top2/Text_Name") == "Null");
        _game.Pass(5);
        Assert.Equal(0, requests);

        _game.Pass(6);
        _game.Until(() => _game.TextOf("GO_Top2/Text_Name") != "Null");
        Assert.Equal(1, requests);

        // A list that expires below another screen is requested, too.
        SendList(new RANK_ROLE_INFO { UserId = 7, Name = "Only" });
        _game.Until(() => _game.TextOf("GO_Top2/Text_Name") == "Null");
        var covering = UIMgr.instance.OpenPanel<GuildListPanel>();
        _game.Pass(11);
        covering.Close(Immediately: true);
        _game.Until(() => _game.TextOf("GO_Top2/Text_Name") != "Null");
    }

    [Fact]
    public void Weekly_league_reward_is_given_once()
    {
        _game.Press(_leagueTab);
        _game.Until(() => _game.TextOf("Text_MySelf") == "Your rank: 9");
        _game.Press("Button_TopReward");
        Assert.Equal("200", _game.TextOf("GO_SelfReward/Text_Num"));
        _game.Press("Button_All");
        Assert.Equal("Rank 11~Rank 100", _game.TextOf("Content/Text_Range"));
        _game.Press(Key.Escape);
        _game.Pass(1);
        _game.Press(Key.Escape);

        _game.Clock.Pass(7 * 86_400);
        _game.Until(static () => RankListSys.GetInstance().GetGroupRefreshData()!.GotRewards); // there is a reward to claim
        var gems = Gems;
        _game.Press(_leagueTab);
        _game.Pass(1);
        RankListSys.GetInstance().RequestRewards(default); // a second request, in addition to the button's
        _game.Press("Button_TopReward");
        _game.Until(() => _game.IsShown("GO_Rewards"));
        _game.Until(() => _game.IsShown("Button_MySelf/Text_Time"), "the countdown, which a reward to claim hides");
        _game.Pass(1);
        Assert.Equal(gems + 200, Gems);
    }

    [Fact]
    public void League_reward_depends_on_the_rank_when_the_player_was_last_online()
    {
        const int week = 7 * 86_400;
        var user = PlayerSys.GetInstance().GetUserId();
        _game.Server!.Game.ChangePlayer(user, static player =>
        {
            player.Power.Power = 1_000_000; // more than all others
            player.LeagueStart -= week;
        });
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        // The simulated players become stronger at the login, but the player still gets the reward for the first rank.
        Assert.Equal(0u, _game.Server!.Game.Find(user)!.LeagueReward!.Rank); // ranks count from 0
    }

    [Fact]
    public void Unclaimed_league_reward_arrives_by_mail()
    {
        const int week = 7 * 86_400;
        const int unclaimedRewardText = 675308; // "This is your reward for rank {0} in the league. You hadn't claimed it ..."
        _game.Clock.Pass(week);
        _game.Until(static () => RankListSys.GetInstance().GetGroupRefreshData()!.GotRewards);
        _game.Clock.Pass(week);
        _game.Pass(1);
        MailSys.GetInstance().RequestMail();
        MAIL_INFO? Find() => MailSys.GetInstance().GetMailList()?.MailData.SingleOrDefault(static mail => mail.Desc == unclaimedRewardText);
        _game.Until(() => Find() != null, "the mail");
        Assert.Equal(200, Find()!.ResourceData.Single().Count);
    }

    [Fact]
    public void Locked_ranking_does_not_open_and_guild_ranking_leads_to_the_guilds()
    {
        _game.Press("Btn_Tab5"); // the Peak Arena, which isn't open yet
        _game.Pass(0.5);
        Assert.Equal("Players", _game.TextOf("Text_Title"));

        _game.Press(_guildsTab);
        _game.Until(() => _game.IsShown("GO_Top1"));
        Assert.Equal("[HARB]Harbour Watch", _game.TextOf("GO_Top1/Text_Name"));
        PlayerSys.GetInstance().GetPlayerData().Level = 20; // guilds open later than the rankings
        _game.Press("Button_GuildAdd");
        _game.Until(() => _game.IsShown("GuildGuidePanel(Clone)"));
    }

    [Fact]
    public void Ranking_rows_show_their_data_and_can_be_selected()
    {
        const int rankingWithLevels = 1;
        var skins = ABResourcesFolder.GetInstance().UI.Rank.Prefab;
        var clickedIndex = 0;
        // In the messages, ranks count from 0. Those beyond 1000 are shown as "1000+".
        Add("GuildRow", skins.RankPanel_GuildItem_prefab).InitGuildItem(new() { Name = "Lamp", ShortName = "LA", Members = 3, MaxMembers = 10, Rank = 1000 }, index: 4);
        _game.Press("GuildRow");
        Assert.Equal((4, "1000+", "[LA]Lamp", "3/10"), (clickedIndex, _game.TextOf("GuildRow/Text_Rank"), _game.TextOf("GuildRow/Text_Name"), _game.TextOf("GuildRow/Text_Count")));
        Add("PlayerRow", skins.RankPanel_RankItem_prefab).InitRoleItem(new() { Name = "Ann", Rank = 0, Level = 7, FightingPower = 900 }, type: rankingWithLevels, index: 5);
        Assert.Equal(("1", "Ann", "Lv.7", "900"), (_game.TextOf("PlayerRow/Text_Rank"), _game.TextOf("PlayerRow/Text_Name"), _game.TextOf("PlayerRow/Text_Lv"), _game.TextOf("PlayerRow/Text_Combat")));

        RankPanel_Item Add(string name, AssetInfo skin)
        {
            var row = SceneObject.Instantiate(skin.LoadTemplate(), UIMgr.instance.GetCurPanel(UILayer.Panel)!.SkinObject.Transform).AddComponent<RankPanel_Item>();
            row.Owner.Name = name;
            row.SelfItemClickEvent += index => clickedIndex = index;
            return row;
        }
    }

    /// <summary>The podium shows the first three guilds, and the rows show the others. "Null" stands for a language without a name.</summary>
    [Fact]
    public void Traditional_Chinese_has_a_name_in_the_guild_rows_but_not_on_the_podium()
    {
        var row = SceneObject.Instantiate(ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_GuildItem_prefab.LoadTemplate(), UIMgr.instance.GetCurPanel(UILayer.Panel)!.SkinObject.Transform)
            .AddComponent<RankPanel_GuildItem>();
        row.Owner.Name = "Guild";
        // Languages 2 to 5 are English, simplified Chinese, Spanish and traditional Chinese.
        foreach (var (language, inRow, onPodium) in new[] { (2, "English", "English 12/30"), (3, "简体中文", "简体中文 12/30"), (4, "Null", "Null 12/30"), (5, "繁體中文", "Null 12/30") })
        {
            var guild = new RANK_GUILD_INFO { Language = language, Members = 12, MaxMembers = 30 };
            row.InitGuildItem(guild);
            Assert.Equal((inRow, onPodium), (_game.TextOf("Guild/Text_Lan"), RankPanel_GuildItem.Describe(guild).Detail));
        }
    }

    [Fact]
    public void Long_ranking_is_loaded_once_and_reuses_its_rows()
    {
        var pages = new ConcurrentQueue<(uint, uint)>();
        _game.Server!.Game.Received += (kind, request) =>
        {
            if (kind == MsgTypes._MSG_REQUEST_RANK_TOP_PLAYERS_LOAD)
            {
                var page = MSG_REQUEST_RANK_TOP_PLAYERS_LOAD.Parser.ParseFrom(request);
                pages.Enqueue((page.Start, page.Stop));
            }
        };
        var players = (List<PlayerState>)_game.Server!.Game.SimulatedPlayers.All;
        players.AddRange(Enumerable.Range(1, 991).Select(static number => new PlayerState
        {
            Role = { UserId = 5000 + (ulong)number, Name = $"Player {number}", Level = 1, FaceId = "1" },
            Power = { Power = 100_000 + (ulong)number },
        }));
        _game.Press(_playersTab);
        _game.Until(() => _game.TextOf("GO_Top1/Text_Name") == "Player 991");

        var list = Scene.FindAll<InfiniteScrollView2>().Single(static list => list.Owner.Path.Contains("RankPanel"));
        for (var row = 0; row < 200; row += 4)
        {
            list.SetContentPosByItemId(row);
            _game.Pass(0.03);
        }
        Assert.Equal([(0u, 199u)], pages);
        Assert.Equal(197, list._ItemCount); // the first three are on the podium above the list
        Assert.InRange(list.ItemList.Count, 1, 12); // rows are reused while scrolling
    }

    /// <summary>Sends a ranking that has already expired, so the game requests a newer one after a while.</summary>
    private void SendList(params RANK_ROLE_INFO[] players) => _game.Server!.Game.Send(new MSG_RESP_RANK_TOP_PLAYERS_LOAD { RankList = { players } });
}
