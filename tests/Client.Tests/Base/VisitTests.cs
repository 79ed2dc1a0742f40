using Vantor.Game.Map;
using Vantor.Sys.SysMessage.Msg;
using Vantor.Sys.Visitor;

namespace Vantor.Tests.Base;

/// <summary>Tests visits to the islands of other players.</summary>
public sealed class VisitTests
{
    // The user id of a simulated player, and the id of hero camps in the building table.
    private const ulong _otherPlayer = 1001;
    private const int _heroCamp = 7;

    [Fact]
    public void Visit_shows_another_island_without_changing_the_players_own()
    {
        using var game = TestGame.Playing();
        game.Until(() => Scene.Find("MapPanel") is var panel && panel != null && panel.Transform.Find("25,25") != null); // the core, which is named after its first cell
        var ownIsland = DescribeCells(MapData.GetInstance().GetInteriorGrid());
        VisitorSys.GetInstance().RequestVisitor(_otherPlayer, DBId: 0);
        game.Until(() => VisitorSys.GetInstance()._VisitorData != null);
        var payloads = new List<object?>();
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_MapObserve_Selected, Record);
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_MapObserve_UnCheck, Record);

        SceneController.singleton.EnterVisitor();
        UIMgr.instance.SetMainUIVisible(false);
        game.Pass(1);
        var camp = VisitorSys.GetInstance()._VisitorData!.Builds.First(building => building.ConfigId == _heroCamp);
        game.Touch(PointAt(camp.PosX + 2, camp.PosY + 2));
        Assert.True(IsFramed());
        // Drags move the camera, and the camp stays selected. A tap on free ground deselects it.
        DragFromCore(game);
        game.Touch(PointAt(25, 45), to: PointAt(22, 42));
        game.Touch(PointAt(20, 40));
        // In the data of the visited island, a building's id is called ArmyId.
        Assert.Equal(camp.ArmyId, Assert.IsType<SM_AddBuilding>(payloads[0]).SeverID);
        Assert.Equal(2, payloads.Count);
        Assert.Equal(camp.ArmyId, payloads[1]);

        var visitedBuilding = Scene.Find("MapLookPanel")!.Transform.Child(0).Owner;
        SceneController.singleton.Back();
        game.Pass(0.1);
        // The visited buildings disappear at once, before clouds cover the screen, because the player's own buildings appear in the same places.
        Assert.Equal((true, false), (Scene.Find("MapPanel")!.Transform.Find("25,25")!.Owner.ActiveInHierarchy, visitedBuilding.ActiveInHierarchy));
        game.Pass(5);
        Assert.True(Scene.Find("Map")!.ActiveInHierarchy);
        Assert.True(Scene.Find("MapLookPanel") == null); // the visited island
        Assert.Equal(ownIsland, DescribeCells(MapData.GetInstance().GetInteriorGrid()));

        // Stores the payload of a message: the selected building, or the id of the deselected building.
        bool Record(SysMessageTypes kind, int result, object? data)
        {
            payloads.Add(data);
            return true;
        }
    }

    /// <summary>Drags a finger from the core. The camp loses its frame, but stays selected.</summary>
    private static void DragFromCore(TestGame game)
    {
        var point = Camera.Main!.WorldToScreenPoint(PointAt(30, 30));
        var (from, to) = (new Vector2(point.X, point.Y), new Vector2(point.X, point.Y + 200));
        Input.Feed.Finger(0, from, isDown: true);
        game.Pass(0.1);
        Assert.False(IsFramed());
        Input.Feed.Finger(0, to, isDown: true);
        game.Pass(0.1);
        Input.Feed.Finger(0, to, isDown: false);
        game.Pass(0.1);
    }

    /// <summary>Whether a selected building has a frame around it.</summary>
    private static bool IsFramed() => Scene.FindAll<MeshRenderer>().Any(static mesh => mesh.Owner.Path.Contains("/select", StringComparison.Ordinal) && mesh.Owner.ActiveInHierarchy);

    /// <summary>Returns the corner of a cell.</summary>
    private static Vector3 PointAt(int x, int y) => new(x * BaseGrid.CellSize, 0, y * BaseGrid.CellSize);

    /// <summary>Describes which building each cell of a grid belongs to.</summary>
    private static string DescribeCells(MapGridData[,] grid) => string.Join(' ', grid.Cast<MapGridData>().Select(static cell => $"{cell.SeverID}{cell.buildingName}"));
}
