using System.Numerics;
using Vantor.Controller.Scene;
using Vantor.Game.WorldMap;
using Vantor.Sys.Player;
using Vantor.Sys.WorldMap;
using Vantor.UI.Team;

namespace Vantor.Tests.WorldMap;

/// <summary>Players sail in teams, behind their captain.</summary>
public sealed class TeamTests : IDisposable
{
    private const ulong _bjorn = 1004;
    private const ulong _mirabel = 1005;
    private const ulong _rowan = 1001;

    private static readonly Vector3 _away = new(900, 0, -300);

    private readonly TestGame _game = TestGame.Playing();

    public TeamTests()
    {
        const int experience = -10;
        _game.Server!.Game.Give(Self, experience, 1_000_000);
        EnterMap();
    }

    private static ulong Self => PlayerSys.GetInstance().GetUserId();

    private static TeamController Teams => TeamController.singleton;

    private static MainMap Map => MainMapSys.GetInstance().map!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_captain_leads_his_team_until_he_leaves_it()
    {
        TeamMgr.instance!.TeamInvitePlayer(_rowan); // he is too young for that
        TeamMgr.instance.TeamInvitePlayer(_bjorn);
        _game.Pass(1);
        TeamMgr.instance.TeamInvitePlayer(_mirabel);
        _game.Pass(10);
        Assert.Equal([Self, _bjorn, _mirabel], Teams.myTeamInfo!.members);
        Assert.Equal(3, Teams.GetTeamFollowCount(Self));
        AssertLine(Self, _bjorn, _mirabel);

        _game.Touch(PlaceOf(Self) + _away);
        _game.Pass(8);
        AssertLine(Self, _bjorn, _mirabel);

        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        EnterMap();
        Assert.Equal([Self, _bjorn, _mirabel], Teams.myTeamInfo!.members);
        AssertLine(Self, _bjorn, _mirabel);

        TouchMember(2, "Transfer");
        _game.Press("Btn_Ok");
        _game.Pass(1);
        Assert.True(Teams.IsCaptain(_bjorn));
        _game.Press("Btn_Ok"); // follow him
        _game.Pass(8);
        AssertLine(_bjorn, Self, _mirabel);
    }

    private void EnterMap()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(() => Map.isEnter && Home(Self) != null);
        _game.Pass(2);
    }

    private void TouchMember(int place, string button)
    {
        _game.Press($"TeamMember{place}/Btn_Player");
        _game.Pass(0.5);
        _game.Press(button);
        _game.Pass(0.5);
    }

    private static HomeLogic? Home(ulong user) => Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, user) as HomeLogic;

    private static Vector3 PlaceOf(ulong user) => Home(user)!.data.worldPos;

    /// <summary>Each one right behind the one ahead.</summary>
    private static void AssertLine(params ulong[] line)
    {
        for (var i = 1; i < line.Length; i++)
        {
            Assert.Equal(line[i - 1], Teams.GetSnakeTeamForwardId(line[i]));
            Assert.InRange(Vector3.Distance(PlaceOf(line[i - 1]), PlaceOf(line[i])), 60, 110);
        }
    }
}
