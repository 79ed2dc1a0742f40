using BattleServerMsg;
using MapMsg;
using Vantor.Battle.Components;
using Vantor.Game.Map;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.UI;
using Vantor.UI.Team;
using Vantor.UI.WorldMap;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests battles in which a captain and the other members of the team fight together.</summary>
public sealed class TeamBattleTests : IDisposable
{
    // User ids of simulated players.
    private const ulong _bjorn = 1004;
    private const ulong _mirabel = 1005;

    /// <summary>The id of a team dungeon with 3 monsters.</summary>
    private const int _hollowHill = 1001;

    private readonly TestGame _game = TestGame.Playing();

    public TeamBattleTests()
    {
        const int experience = -10; // resources count as items with negative numbers
        _game.Server!.Game.GiveItem(Self, experience, 1_000_000);
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => MainMapSys.GetInstance().map!.isEnter, "the map");
        _game.Pass(2);
        TeamMgr.instance!.TeamInvitePlayer(_bjorn);
        _game.Pass(1);
        TeamMgr.instance.TeamInvitePlayer(_mirabel);
        _game.Pass(10);
    }

    private static ulong Self => PlayerSys.GetInstance().GetUserId();

    private static Comp_DataMgr Battle => BattleScheduler.singleton.comp_DataMgr!;

    private static MultiDungeonMap? Dungeon => MultiDungeonSys.GetInstance().map;

    private static List<UnitData> Monsters => [.. Dungeon!.data.homeLayerData.GetUnitDatas(EUnitType.NormalMonster)];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Team_members_fight_beside_their_captain()
    {
        ChatSys.GetInstance().RequestSendMsg((int)ChannelType.Team, TeamController.singleton.myTeamId, "Follow me!", ChatMsgType.Text);
        _game.Pass(1);
        EnterDungeon();
        const int leftForDungeon = 1002; // a server can report that the members leave the team on the world map
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_WorldMap_TeamChangeEvent, leftForDungeon, new SimpleMemberInfo { userId = Self });
        Assert.NotEmpty(ChatSys.GetInstance().GetChannelData_UI((int)ChannelType.Team, 0)!.msgList_UI); // the team can still read what it has agreed on
        var monster = Monsters[0];
        MultiDungeonSys.GetInstance().RequestChallenge(monster.id);
        StartBattle();
        _game.Pass(3);
        var freeArea = FreeScreenArea.DuringBattle(Battle.TryGetRoleData(Self)!.Armies.Values.Count(static army => army.eEntity == E_Entity.Hero));
        Assert.All([Self, _bjorn, _mirabel, Battle.targetUID], user => Assert.True(freeArea.IsVisible(Camera.Main!, CoreOf(user)), $"The core of {user}"));
        _game.Server!.Game.Send(new MSG_NOTIFY_PLAYER_QUIT_BATTLE { BattleId = Battle.battleID, PlayerId = _bjorn });
        _game.Until(() => _game.IsShown("Text_Msg1") && _game.TextOf("Text_Msg1").Contains("Bjorn", StringComparison.Ordinal), "the message that Bjorn has left");

        _game.Until(() => _game.IsShown("Button_Quit"), "Mirabel's victory"); // the player does nothing
        _game.Pass(1);
        _game.Press("Button_Quit");
        _game.Until(() => SceneController.CurView == E_ViewStatus.TEAM_DUNGEON && Dungeon!.isEnter && !Monsters.Contains(monster), "the dungeon");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Captain_can_leave_a_dungeon_after_leaving_the_team_or_removing_a_member(bool isLeavingTeam)
    {
        EnterDungeon();
        if (isLeavingTeam)
        {
            TeamSys.GetInstance().RequestTeamExit();
        }
        else
        {
            TeamSys.GetInstance().RequestTeamKickout(_bjorn);
            _game.Server!.Game.Send(new MSG_PUSH_MAP_EXIT_DUPLICATE { UserId = _bjorn }); // only this member leaves the dungeon
            Dungeon!.RequestMoveToTargetPos(Dungeon.GetServerWorldPosByHomePos(Monsters[0].cellPos + (2, 0)), client_ret_arg: 0); // sails to a monster, with the rest of the team
            _game.Pass(3);
            PressLeave();
        }
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && MainMapSys.GetInstance().map!.isEnter, "the world map");
        Assert.Equal(!isLeavingTeam, TeamController.singleton.HasTeam(Self));
    }

    /// <summary>The islands that the server reports before the dungeon is loaded are put on the map later, when the line may have changed.</summary>
    [Fact]
    public void Captain_can_leave_a_dungeon_if_a_member_leaves_while_the_clouds_close()
    {
        MainMapSys.GetInstance().RequestEnterMultiDungeon(_hollowHill);
        _game.Until(static () => CameraMove.GetInstance().HasPendingChange, "the clouds");
        var server = _game.Server!.Game;
        using (server.TakeTurn())
        {
            server.Teams.Leave(_bjorn);
        }
        _game.Until(static () => Dungeon != null && Dungeon.isEnter, "the dungeon");
        _game.Pass(3);
        Assert.Equal([Self, _mirabel], TeamController.singleton.myTeamInfo!.members);
        PressLeave();
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && MainMapSys.GetInstance().map!.isEnter, "the world map");
    }

    /// <summary>A captain can leave the dungeon and enter it again while a member is still in the last battle, or reads its result.</summary>
    [Fact]
    public void Monsters_of_an_earlier_visit_are_gone()
    {
        EnterDungeon();
        MultiDungeonSys.GetInstance().RequestChallenge(Monsters[0].id);
        StartBattle();
        _game.Server!.Game.Send(new MSG_PUSH_MAP_EXIT_DUPLICATE { UserId = Self });
        _game.Pass(1);
        _game.Server.Game.Send(new MSG_RESP_MAP_ENTRY_DUPLICATE { DuplicateId = _hollowHill });
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        _game.Pass(1);
        _game.Press("Button_Quit");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.TEAM_DUNGEON && Dungeon!.isEnter, "the dungeon");
        Assert.Empty(Monsters); // the server hasn't sent any for this visit
    }

    [Fact]
    public void Member_is_asked_before_leaving_a_dungeon_and_the_team()
    {
        EnterDungeon();
        TeamSys.GetInstance().RequestTeamTransferCaptain(_bjorn);
        _game.Until(static () => TeamController.singleton.IsCaptain(_bjorn), "the new captain");
        PressLeave();
        _game.Until(() => _game.IsShown("Btn_Ok"), "the question whether to leave the team");
        Assert.True(TeamController.singleton.HasTeam(Self));
        _game.Press("Btn_Ok");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && MainMapSys.GetInstance().map!.isEnter, "the world map");
        Assert.False(TeamController.singleton.HasTeam(Self));
    }

    [Fact]
    public void Lord_can_only_be_attacked_without_a_team()
    {
        var lord = MainMapSys.GetInstance().map!.data.homeLayerData.GetUnitDatas(EUnitType.LordMonster).First();
        new Function_Monster().AttackMonster(lord.uType, lord.id);
        _game.WaitForMessage("Lords are fought alone. Leave your team first.");
    }

    [Fact]
    public void Captain_accepts_a_fourth_member_and_attacks_a_guard_with_the_whole_team()
    {
        var guard = MainMapSys.GetInstance().map!.data.homeLayerData.GetUnitDatas(EUnitType.LordGuardMonster).First();
        _game.Tap(guard);
        _game.Press("FuncBtn_Team"); // looks for members in the chat
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("Btn_TeamApplications"), "an application");
        _game.Press("Btn_TeamApplications");
        _game.Press("Item0/Btn_Accept");
        _game.Until(static () => TeamController.singleton.GetTeamFollowCount(Self) == 4, "the fourth member");
        Assert.DoesNotContain(TeamController.singleton.myTeamInfo!.members[3], TeamMgr.instance!.applicationDic!.Keys);
        _game.Tap(guard);
        _game.Press("FuncBtn_Attack"); // each member needs a free side of the guard
        _game.Until(() => _game.IsShown("SelectOpponentPanel(Clone)"), "the preparation");
    }

    [Fact]
    public void Follower_joins_the_battles_of_the_captain()
    {
        FollowIntoBattle();
        StartBattle();
        Assert.Equal(E_CombatType.Monster, Battle.eCombatType);

        _game.Press("Button_Exit");
        _game.Until(() => _game.IsShown("Btn_Ok"), "the question whether to leave");
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        _game.Pass(1);
        _game.Press("Button_Quit");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && MainMapSys.GetInstance().map!.isEnter, "the world map");
        _game.Until(static () => WorldMapSystem.Instance.GetUnitData(EUnitType.Home, _bjorn) is HomeData { IsBattleState: false }, "the captain's retreat");
        Assert.Equal(_bjorn, TeamController.singleton.GetSnakeCaptainId(Self));
    }

    [Fact]
    public void Sailing_followers_keep_their_cell_up_to_date()
    {
        FollowIntoBattle();
        _game.Until(() =>
        {
            Assert.All([Self, _mirabel], static follower =>
            {
                var home = WorldMapSystem.Instance.GetUnitData(EUnitType.Home, follower)!;
                Assert.Equal(MainMapSys.GetInstance().map!.GetCellPosByClientWorldPos(home.worldPos), home.cellPos);
            });
            return _game.IsShown("SelectOpponentPanel(Clone)"); // the captain has reached the monster
        }, "the attack");
    }

    [Fact]
    public void Captain_cancels_an_attack_that_nobody_joins()
    {
        FollowIntoBattle();
        _game.Until(() => _game.IsShown("Text_Captain"), "the captain who waits for the team");
        _game.Clock.Pass(45);
        _game.WaitForMessage("Your captain called off the attack.");
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && MainMapSys.GetInstance().map!.isEnter, "the world map");
        _game.Until(static () => WorldMapSystem.Instance.GetUnitData(EUnitType.Home, _bjorn) is HomeData { IsBattleState: false }, "the captain's retreat");

        SysMgr.GetInstance().SendGMCommand("lead"); // the captain attacks a monster again
        _game.Until(static () => WorldMapSystem.Instance.GetUnitData(EUnitType.Home, _bjorn) is HomeData { IsBattleState: true }, "the captain's next attack");
        _game.Pass(3);
        Assert.Equal(E_ViewStatus.WORLD, SceneController.CurView); // after a missed battle, the player isn't asked to join another one for three minutes
    }

    [Fact]
    public void Follower_returns_if_the_captain_cancels_an_attack_that_is_still_loading()
    {
        FollowIntoBattle();
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A, "the closing clouds");
        _game.Server!.Game.Send(new MSG_RESP_BATTLE_END { BattleId = Battle.battleID, EndType = BATTLE_RESULT_TYPE.EPlayerExitNotStart, BForceEnd = true });
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && MainMapSys.GetInstance().map!.isEnter, "the world map");
        _game.Pass(3);
        Assert.False(CloudMask.IsClosed());
    }

    /// <summary>Returns the position of a player's core in the battle.</summary>
    private static Vector3 CoreOf(ulong user)
    {
        var home = Sys_DataMgr.Get_HomeEntity(Battle.playerDics[user]).Get<Comp_HomeNode>()!;
        return Sys_DataMgr.Get_Entity(home.coreBuildinMarkID, E_Entity.Build).Get<Comp_ActorNode>()!.actorTrans.Pos;
    }

    private void EnterDungeon()
    {
        MainMapSys.GetInstance().RequestEnterMultiDungeon(_hollowHill);
        _game.Until(static () => Dungeon != null && Dungeon.isEnter && Monsters.Count == 3, "the monsters");
        _game.Pass(3);
    }

    /// <summary>Taps the way out of the dungeon, and presses "Enter" in its menu.</summary>
    private void PressLeave()
    {
        const int wayOut = 923; // id of the NPC
        _game.Tap(Dungeon!.logic.homeLayerLogic.GetUnitDataByNpcId(wayOut)!);
        _game.Press("FuncBtn_Enter");
    }

    /// <summary>Makes Bjorn the captain whom the player follows, and has him attack a monster.</summary>
    private void FollowIntoBattle()
    {
        TeamSys.GetInstance().RequestTeamTransferCaptain(_bjorn);
        _game.Pass(1);
        TeamSys.GetInstance().RequestTeamSnakeJoin();
        _game.Pass(8);
        SysMgr.GetInstance().SendGMCommand("lead"); // a developer command: the captain attacks a monster
    }

    /// <summary>Starts the battle from the left. Checks that the others attack from other sides.</summary>
    private void StartBattle()
    {
        const int left = 2; // the side from which the player attacks
        _game.Until(() => _game.IsShown("SelectOpponentPanel(Clone)") && BattleScheduler.singleton.ECombatPhase == E_CombatPhase.PREPARE, "the preparation");
        _game.Pass(3);
        BattleScheduler.singleton.Request_BattleStart(Battle.battleID, left, angle: 0);
        _game.Until(() => _game.IsShown("Button_Show"), "the battle");
        _game.Pass(1);
        var attackers = Battle.roleDatas.Values.Where(static role => role.camp == E_Camp.Attack).ToList();
        Assert.Equal([Self, _bjorn, _mirabel], attackers.Select(static role => role.userID).Order().OrderBy(static user => user != Self)); // the player first
        Assert.Equal(3, attackers.DistinctBy(static role => role.dir).Count());
    }
}
