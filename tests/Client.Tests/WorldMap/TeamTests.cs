using System.Collections.Concurrent;
using Google.Protobuf;
using MapMsg;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.Activity;
using Vantor.UI.Team;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests teams on the world map, whose members can sail behind their captain.</summary>
public sealed class TeamTests : IDisposable
{
    // User ids of simulated players.
    private const ulong _bjorn = 1004;
    private const ulong _mirabel = 1005;
    private const ulong _rowan = 1001;

    private static readonly ulong[] _simulatedPlayers = [1001, 1002, 1003, 1004, 1005, 1006, 1007, 1008];

    /// <summary>The way from the captain to the place to which the team sails.</summary>
    private static readonly Vector3 _way = new(900, 0, -300);

    private readonly TestGame _game = TestGame.Playing();

    public TeamTests()
    {
        const int experience = -10; // resources count as items with negative numbers
        _game.Server!.Game.GiveItem(Self, experience, 1_000_000); // enough for the level at which the world map opens
        EnterMap();
    }

    private static List<ChatMessageData> TeamChat => ChatSys.GetInstance().GetChannelData_UI((int)ChannelType.Team, 0)!.msgList;

    private static ulong Self => PlayerSys.GetInstance().GetUserId();

    private static TeamController Teams => TeamController.singleton;

    private static MainMap Map => MainMapSys.GetInstance().map!;

    public void Dispose() => _game.Dispose();

    /// <summary>The answer of a fast server comes between the clicks. The next invitation is then under the second click.</summary>
    [Fact]
    public void Double_click_refuses_one_invitation()
    {
        var server = _game.Server!.Game;
        ulong[] captains = [_bjorn, _mirabel, _rowan];
        foreach (var captain in captains)
        {
            using (server.TakeTurn())
            {
                server.Teams.Invitations.Add((captain, Self));
            }
            server.Send(new MSG_NOTICE_MAP_TEAM_INVITE { User = new() { UserId = captain, Name = $"{captain}" } });
        }
        _game.Until(static () => TeamMgr.instance!.inviterDic?.Count == 3);
        UIMgr.instance.OpenPanel<TeamInvitationListPanel>().Init(TeamMgr.instance!);
        _game.Pass(1);
        _game.Press("Item0/Btn_Refuse");
        _game.Pass(0.2);
        Assert.Equal(2, TeamMgr.instance!.inviterDic!.Count);
        _game.Press("Item0/Btn_Refuse");
        _game.Pass(1);
        Assert.Equal([_mirabel, _rowan], TeamMgr.instance.inviterDic.Keys);
    }

    [Fact]
    public void Team_follows_its_captain_until_another_member_becomes_captain()
    {
        TeamMgr.instance!.TeamInvitePlayer(_rowan); // refused: Rowan's level is too low
        TeamMgr.instance.TeamInvitePlayer(_bjorn);
        _game.Pass(1);
        TeamMgr.instance.TeamInvitePlayer(_mirabel);
        _game.Pass(10);
        Assert.Equal([Self, _bjorn, _mirabel], Teams.myTeamInfo!.members);
        Assert.Equal(3, Teams.GetTeamFollowCount(Self));
        AssertLine(Self, _bjorn, _mirabel);
        var server = _game.Server!.Game;
        using (server.TakeTurn())
        {
            server.Find(Self)!.Friends.Friends.Add(_rowan);
        }
        _game.Press("TeamMember4/Btn_Invite");
        _game.Until(() => _game.IsShown("Item0/Btn_Add"), "the friend, who can be invited");
        UIMgr.instance.CloseAll();

        _game.Touch(PositionOf(Self) + _way);
        _game.Pass(8);
        AssertLine(Self, _bjorn, _mirabel);

        RestartAndEnterMap();
        Assert.Equal([Self, _bjorn, _mirabel], Teams.myTeamInfo!.members);
        AssertLine(Self, _bjorn, _mirabel);
        Assert.True(Map.logic.homeLayerLogic.ResidentRoleContaint(EUnitType.Home, _bjorn)); // followers stay loaded wherever the camera is

        Apply();
        _game.Press("Btn_TeamApplications");
        _game.Press("Item0/Btn_Refuse");
        _game.Until(() => !_game.IsShown("Btn_Refuse"), "the end of the list");
        Apply();

        PressMemberButton(2, "Transfer");
        _game.Press("Btn_Ok");
        _game.Pass(1);
        Assert.True(Teams.IsCaptain(_bjorn));
        Assert.False(_game.IsShown("Btn_TeamApplications")); // only the captain answers applications
        _game.Press("Btn_Ok"); // follows the captain
        _game.Pass(8);
        AssertLine(_bjorn, Self, _mirabel);

        var endOfLine = PositionOf(_mirabel);
        PressMemberButton(2, "UnFollowing");
        _game.Pass(3);
        AssertLine(_bjorn, _mirabel); // Mirabel has moved up
        Assert.InRange(Vector3.Distance(endOfLine, PositionOf(Self)), 0, 30);

        void Apply()
        {
            using (server.TakeTurn())
            {
                server.Teams.Applications.Add((_rowan, Self));
            }
            server.Send(new MSG_NOTICE_MAP_TEAM_APPLY_JOIN { User = new() { UserId = _rowan, Name = "Rowan" } });
            _game.Until(() => _game.IsShown("Btn_TeamApplications"), "the application");
        }
    }

    [Fact]
    public void Player_can_join_follow_and_leave_a_team()
    {
        _game.Server!.Game.AreSimulatedPlayersActive = true; // simulated players form teams
        _game.Pass(45);
        _game.Server.Game.AreSimulatedPlayersActive = false;
        _game.Pass(30); // until all teams have arrived, because nobody can join a sailing line
        var captain = _simulatedPlayers.First(player => Teams.GetSnakeCaptainId(player) == player);
        TeamMgr.instance!.TeamJoinPlayer(captain);
        _game.Pass(4);
        _game.Press("Btn_Ok"); // follows the captain
        _game.Until(static () => Teams.GetSnakeTeamForwardId(Self) != 0, "the player's place in the line"); // takes longer if the captain is far away
        _game.Pass(8);
        AssertLine(captain, _simulatedPlayers.Single(player => Teams.GetSnakeTeamForwardId(player) == captain), Self);

        RestartAndEnterMap();
        AssertLine(captain, Teams.myTeamInfo!.members[1], Self);
        var position = PositionOf(Self);
        _game.Touch(FreeWater.FindNear(Map, position));
        _game.Pass(1);
        Assert.InRange(Vector3.Distance(position, PositionOf(Self)), 0, 1); // a follower can't sail elsewhere
        Assert.StartsWith("You are following your captain.", _game.TextOf("Text_Msg1"));
        _game.Pass(5); // until the message is gone
        UIMgr.instance.OpenPanel<ActivityBasePanel>().SetSelectTab(UiActivityType.MonsterSiege);
        _game.Pass(1);
        _game.Press("Btn_GO");
        _game.Pass(0.5);
        Assert.StartsWith("You are following your captain.", _game.TextOf("Text_Msg1"));
        Assert.True(_game.IsShown("Btn_GO"));
        UIMgr.instance.CloseAll();
        ChatSys.GetInstance().RequestSendMsg((int)ChannelType.Team, Teams.myTeamId, "Hello!", ChatMsgType.Text);
        _game.Pass(8);
        Assert.NotEqual(Self, TeamChat[^1].senderId); // a member has answered

        PressMemberButton(3, "UnFollowing");
        _game.Pass(5);
        Assert.Equal((0ul, EUnitState.Idle), (Teams.GetSnakeCaptainId(Self), IslandOf(Self)!.data.state));
        Assert.True(Vector3.Distance(PositionOf(captain), PositionOf(Self)) > 150); // the islands don't overlap

        _game.Server.Game.Send(new MSG_NOTICE_MAP_TEAM_SNAKE_JOIN_CAPTAIN()); // the captain asks the player to follow
        _game.Until(() => _game.IsShown("Btn_Ok"), "the question");
        _game.Press("Btn_Ok");
        _game.Until(static () => Teams.IsTeamFollowState(Self));

        PressMemberButton(3, "Exit");
        _game.Press(Key.Escape); // closes the question whether to leave the team
        _game.Pass(1);
        Assert.NotNull(Teams.myTeamInfo);
        using (_game.Server.Game.TakeTurn())
        {
            _game.Server.Game.Teams.Leave(Teams.myTeamInfo.members[1]);
        }
        _game.Pass(1);
        Assert.NotEmpty(TeamChat);
        PressMemberButton(2, "Exit"); // the player has moved up in the list
        _game.Press("Btn_Ok");
        _game.Pass(1);
        Assert.Null(Teams.myTeamInfo);
        Assert.Equal(0ul, ChatSys.GetInstance().GetChannelData_UI((int)ChannelType.Team, 0)!.channelData.targetUserId);
        Assert.Null(Teams.GetSimpleMemberInfo(captain)); // the server no longer reports the captain's position
        Assert.Empty(TeamChat.Select(static talk => (talk.name, talk.msgContent)));
        Assert.False(_game.IsShown("GO_Team"));
    }

    /// <summary>At each new captain, the player is asked whether to follow. Members can do this again and again to pester the player.</summary>
    [Fact]
    public void Player_can_leave_a_team_whose_captain_changes_again_and_again()
    {
        var server = _game.Server!.Game;
        using (server.TakeTurn())
        {
            var team = server.Teams.Create(_bjorn);
            server.Teams.Join(team, _mirabel);
            server.Teams.Join(team, Self);
        }
        _game.Pass(1);
        _game.Press("Btn_Cancel"); // doesn't follow
        _game.Pass(1);
        ChangeCaptain(_mirabel);
        Assert.False(_game.IsShown("Btn_Cancel")); // not asked again so soon
        _game.Press("TeamMember3/Btn_Player");
        ChangeCaptain(_bjorn);
        _game.Pass(60);
        _game.Press("Exit"); // in the menu, which is still open
        ChangeCaptain(_mirabel);
        _game.Press("Btn_Ok"); // leaves the team
        _game.Pass(1);
        Assert.Null(Teams.myTeamInfo);

        void ChangeCaptain(ulong captain)
        {
            using (server.TakeTurn())
            {
                server.Teams.SetCaptain(server.Teams.Of(Self)!, captain);
            }
            _game.Until(() => Teams.IsCaptain(captain));
            _game.Pass(0.5);
        }
    }

    [Fact]
    public void Players_in_a_team_cannot_accept_duels()
    {
        const ulong stranger = 1002; // a simulated player who accepts duels
        MainMapSys.GetInstance().RequestMapPVP(isOn: true);
        _game.Until(static () => AcceptsDuels(Self) && AcceptsDuels(_mirabel) && AcceptsDuels(stranger));

        TeamMgr.instance!.TeamInvitePlayer(_mirabel);
        _game.Until(static () => Teams.GetSnakeTeamForwardId(_mirabel) == Self, "Mirabel's place in the line");
        Assert.Equal((false, false), (AcceptsDuels(Self), AcceptsDuels(_mirabel)));
        MainMapSys.GetInstance().RequestMapPVP(isOn: true);
        _game.Pass(0.5);
        Assert.False(AcceptsDuels(Self));

        TeamSys.GetInstance().RequestTeamKickout(_mirabel);
        _game.Until(static () => AcceptsDuels(_mirabel));

        TeamMgr.instance.TeamInvitePlayer(_mirabel);
        _game.Until(static () => Teams.GetSnakeTeamForwardId(_mirabel) == Self, "Mirabel's return to the line");
        MainMapSys.GetInstance().RequestAttackPlayer(stranger); // only a player who follows a captain can't challenge others
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A, "the duel");
    }

    [Fact]
    public void Island_that_leaves_a_line_does_not_cover_the_remaining_followers()
    {
        const int distanceInLine = 170;
        var map = _game.Server!.Game.Map;
        map.Jump(map.Find(Self)!, new(7870, 11335)); // at open sea
        ulong[] followers = [1002, 1003, _bjorn, _mirabel];
        foreach (var follower in followers)
        {
            map.Follow(Self, follower);
        }
        // The captain's island lies towards the left, so that its line is to the right. Rowan's island is at the end of the line.
        var captain = map.Find(Self)!;
        var start = captain.Info.StayPoint;
        captain.PathList.Clear();
        captain.PathList.Add([new() { Point = new() { X = start.X + 100, Y = start.Y } }, new() { Point = start }]);
        map.Find(_rowan)!.Info.StayPoint = new() { X = start.X + (followers.Length * distanceInLine), Y = start.Y };

        map.LeaveLine(_mirabel);
        var position = map.Find(_mirabel)!.Info.StayPoint;
        for (var index = 1; index < followers.Length; index++)
        {
            Assert.InRange(Vector2.Distance(new(position.X, position.Y), new(start.X + (index * distanceInLine), start.Y)), distanceInLine, 2000);
        }
    }

    /// <summary>The line of a team is behind the captain's island, so the client and the server must turn this island in the same direction.</summary>
    [Fact]
    public void Island_faces_a_besieged_npc_after_a_jump()
    {
        const int lampKeeper = 2021; // id of the NPC
        var node = SchemeMgr.singleton.GetMiniMapInfoMgr().GetNpcNodes(0)!.Values.Single(static node => node.NpcId == lampKeeper);
        WorldMapSystem.Instance.RequestTransfer(Map.GetServerWorldPosByHomePos((node.PointX, node.PointY)), EPathSource.ToTransferNpc, lampKeeper);
        _game.Until(static () => IslandOf(Self)!.data.state == EUnitState.Transfer, "the jump");
        _game.Until(static () => IslandOf(Self)!.data.state == EUnitState.Idle, "the arrival");
        _game.Until(static () => FindLampKeeper() != null, "the NPC");
        var heading = Vector3.Normalize(FindLampKeeper()!.worldPos - PositionOf(Self));
        Assert.InRange(Vector3.Distance(heading, IslandOf(Self)!.moveState.currentDirection), 0, 0.1);

        static UnitData? FindLampKeeper() => Map.data.homeLayerData.GetUnitDatas(EUnitType.SiegeNpc).FirstOrDefault(static npc => ((NpcData)npc).npcId == lampKeeper);
    }

    /// <summary>Older versions saved games in which team members accept duels.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Team_member_accepts_no_duels_after_loading_an_older_saved_game(bool isFollowing)
    {
        TeamMgr.instance!.TeamInvitePlayer(_mirabel);
        _game.Until(static () => Teams.GetSnakeTeamForwardId(_mirabel) == Self, "Mirabel's place in the line");
        if (isFollowing)
        {
            TeamSys.GetInstance().RequestTeamTransferCaptain(_mirabel);
            _game.Pass(1);
            TeamSys.GetInstance().RequestTeamSnakeJoin();
            _game.Until(static () => Teams.GetSnakeTeamForwardId(Self) == _mirabel, "the player's place in the line");
        }
        _game.Server!.Game.Map.SetAcceptsDuels(Self, acceptsDuels: true);
        RestartAndEnterMap();
        Assert.False(AcceptsDuels(Self));
    }

    [Fact]
    public void Player_cannot_jump_to_a_captain_whose_position_is_unknown()
    {
        const ulong stranger = 4711;
        Teams.CreateTeam(1, new SimpleMemberInfo { userId = stranger });
        Teams.JoinTeam(1, new SimpleMemberInfo { userId = Self });
        TeamMgr.instance!.TeamSnakeJoinCheck(isInviteFollow: false);
        _game.Pass(0.5);
        Assert.Equal("The captain is too far away.", _game.TextOf("Text_Msg1"));

        // The button asks the server, which may know where the captain is.
        var isServerAsked = false;
        _game.Server!.Game.Received += (type, _) => isServerAsked |= type == MsgTypes._MSG_REQUEST_MAP_TEAM_SNAKE_JOIN;
        TeamMgr.instance.Click(TeamBtnType.Following, Teams.GetSimpleMemberInfo(Self)!);
        _game.Until(() => isServerAsked);
    }

    [Fact]
    public void Player_jumps_to_a_captain_who_fights_but_does_not_follow()
    {
        const ulong captain = 104_711; // too large for 16 bits, to which the client shortens the id during the jump
        Teams.CreateTeam(1, new SimpleMemberInfo { userId = captain });
        Teams.JoinTeam(1, new SimpleMemberInfo { userId = Self });
        Map.logic.homeLayerLogic.AddUnitLogic(new HomeData
        {
            id = captain,
            worldPos = PositionOf(Self) + new Vector3(2000, 0, 0), // too far to follow without a jump
            state = EUnitState.Attack,
            s_status = EM_PLAYER_CASTLE_STATUS.EAtkMonster,
        });
        TeamMgr.instance!.TeamSnakeJoinCheck(isInviteFollow: false);
        _game.WaitForMessage("The captain is in a battle. Follow afterwards.");
        Assert.InRange(Vector3.Distance(PositionOf(Self), PositionOf(captain)), 0, 600);
        Assert.False(Teams.IsTeamFollowState(Self));
    }

    [Fact]
    public void Invitations_and_applications_are_answered_one_by_one_or_all_refused()
    {
        const int answerOne = 0;
        const int refuseAll = 1;
        var system = TeamSys.GetInstance();
        var sent = new ConcurrentQueue<string>();
        _game.Server!.Game.Received += (type, payload) => sent.Enqueue($"{type} {Convert.ToHexString(payload)}");
        foreach (var (sendAnswer, expected) in ((Action, IMessage)[])[
            (() => system.RequestTeamInviteDeal(answerOne, _bjorn, isRefuse: false), new MSG_REQUEST_MAP_TEAM_INVITE_DEAL { UserId = _bjorn }),
            (() => system.RequestTeamInviteDeal(answerOne, _bjorn, isRefuse: true), new MSG_REQUEST_MAP_TEAM_INVITE_DEAL { UserId = _bjorn, IsRefuse = true }),
            (() => system.RequestTeamInviteDeal(refuseAll, _bjorn, isRefuse: true), new MSG_REQUEST_MAP_TEAM_INVITE_DEAL { OptType = refuseAll }),
            (() => system.RequestTeamJoinDeal(answerOne, _bjorn, isRefuse: false), new MSG_REQUEST_MAP_TEAM_APPLY_JOIN_DEAL { UserId = _bjorn }),
            (() => system.RequestTeamJoinDeal(answerOne, _bjorn, isRefuse: true), new MSG_REQUEST_MAP_TEAM_APPLY_JOIN_DEAL { UserId = _bjorn, IsRefuse = true }),
            (() => system.RequestTeamJoinDeal(refuseAll, _bjorn, isRefuse: true), new MSG_REQUEST_MAP_TEAM_APPLY_JOIN_DEAL { OptType = refuseAll }),
        ])
        {
            sendAnswer();
            var message = $"{MsgBinding.IdOf(expected.GetType())} {Convert.ToHexString(expected.ToByteArray())}";
            _game.Until(() => sent.Contains(message), message);
        }
    }

    private void EnterMap()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(() => Map.isEnter && IslandOf(Self) != null);
        _game.Pass(2);
    }

    private void RestartAndEnterMap()
    {
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        EnterMap();
    }

    /// <summary>Opens the menu of a member in the list of the team, and presses a button there.</summary>
    /// <param name="index">The member's place in the list, from 1 for the captain.</param>
    private void PressMemberButton(int index, string button)
    {
        _game.Press($"TeamMember{index}/Btn_Player");
        _game.Pass(0.5);
        _game.Press(button);
        _game.Pass(0.5);
    }

    private static HomeLogic? IslandOf(ulong user) => Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, user) as HomeLogic;

    private static bool AcceptsDuels(ulong user) => ((HomeData)IslandOf(user)!.data).role.isPVP;

    private static Vector3 PositionOf(ulong user) => IslandOf(user)!.data.worldPos;

    /// <summary>Checks that the islands follow each other in this order, with a small distance between them.</summary>
    private static void AssertLine(params ulong[] line)
    {
        for (var i = 1; i < line.Length; i++)
        {
            Assert.Equal(line[i - 1], Teams.GetSnakeTeamForwardId(line[i]));
            Assert.InRange(Vector3.Distance(PositionOf(line[i - 1]), PositionOf(line[i])), 150, 190);
        }
    }
}
