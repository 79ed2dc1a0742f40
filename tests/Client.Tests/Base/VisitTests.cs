using Vantor.Game.Map;
using Vantor.Sys.SysMessage.Msg;
using Vantor.Sys.Visitor;

namespace Vantor.Tests.Base;

public sealed class VisitTests
{
    // User id of a simulated player, and a kind of building that heroes guard.
    private const ulong _otherPlayer = 1001;
    private const int _camp = 7;

    [Fact]
    public void Visit_shows_another_island_without_changing_the_players_own()
    {
        using var game = TestGame.Playing();
        game.Until(() => Scene.Find("MapPanel") is var panel && panel != null && panel.Transform.Find("25,25") != null);
        var own = NamesIn(MapData.GetInstance().GetInteriorGrid());
        VisitorSys.GetInstance().RequestVisitor(_otherPlayer, 0);
        game.Until(() => VisitorSys.GetInstance()._VisitorData != null);
        var payloads = new List<object?>();
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_MapObserve_Selected, Record);
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_MapObserve_UnCheck, Record);

        SceneController.singleton.EnterVisitor();
        UIMgr.instance.SetMainUIVisible(false);
        game.Pass(1);
        var camp = VisitorSys.GetInstance()._VisitorData!.Builds.First(building => building.ConfigId == _camp);
        game.Touch(PointAt(camp.PosX + 2, camp.PosY + 2));
        Assert.True(IsFramed());
        var core = Camera.Main!.WorldToScreenPoint(PointAt(30, 30));
        Input.Feed.Finger(0, new Vector2(core.X, core.Y), isDown: true);
        game.Pass(0.1);
        Assert.False(IsFramed()); // no building is framed while the finger is down
        Input.Feed.Finger(0, new Vector2(core.X, core.Y) + new Vector2(0, 200), isDown: true);
        game.Pass(0.1);
        Input.Feed.Finger(0, new Vector2(core.X, core.Y) + new Vector2(0, 200), isDown: false);
        game.Pass(0.1);
        game.Touch(PointAt(25, 45), PointAt(22, 42)); // moves the camera without selecting anything
        game.Touch(PointAt(20, 40));
        Assert.Equal(camp.ArmyId, Assert.IsType<SM_AddBuilding>(payloads[0]).SeverID);
        Assert.Equal(2, payloads.Count);
        Assert.Equal(camp.ArmyId, payloads[1]);

        SceneController.singleton.Back();
        game.Pass(5);
        Assert.True(Scene.Find("Map")!.ActiveInHierarchy);
        Assert.True(Scene.Find("MapLookPanel") == null);
        Assert.Equal(own, NamesIn(MapData.GetInstance().GetInteriorGrid()));

        bool Record(SysMessageTypes kind, int result, object? data)
        {
            payloads.Add(data);
            return true;
        }
    }

    private static bool IsFramed() => Scene.FindAll<MeshRenderer>().Any(static mesh => mesh.Owner.Path.Contains("/select", StringComparison.Ordinal) && mesh.Owner.ActiveInHierarchy);

    private static Vector3 PointAt(int x, int y) => new(x * 1.5f, 0, y * 1.5f);

    private static string NamesIn(MapGridData[,] grid) => string.Join(' ', grid.Cast<MapGridData>().Select(static cell => $"{cell.SeverID}{cell.buildingName}"));
}
