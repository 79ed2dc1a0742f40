using Vantor.UI.World;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests that the interface doesn't cover markers of the world map, such as the arrow to the player's island.</summary>
public sealed class MarkerTests
{
    [Fact]
    public void Markers_move_out_of_the_area_that_the_interface_covers()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        var part = Scene.Find("GO_NormalShow")!.GetComponent<BoundaryComponet>()!; // a part of the main screen
        game.Pass(0.2);
        var edges = part.CoveredArea!.lines;
        var (low, high) = (edges.Min(static edge => Vector2.Min(edge.point1, edge.point2).Y), edges.Max(static edge => Vector2.Max(edge.point1, edge.point2).Y));
        var left = edges.Min(static edge => MathF.Min(edge.point1.X, edge.point2.X));
        var covered = new Vector2(edges.Average(static edge => edge.center.X), low + 20);
        Assert.True(BoundaryMgr.singleton.IsOutOfBoundary(covered)); // despite its name, whether a part of the interface covers the point

        // Each part says along which axis CheckPos moves markers. This one moves them vertically.
        Assert.Equal(high, BoundaryMgr.singleton.CheckPos(covered).Y, 1f);
        // CheckScreenPos moves a covered marker towards the middle of the screen. This part is on the right.
        var nearLeftEdge = new Vector2(left + 10, (low + high) / 2);
        Assert.Equal(nearLeftEdge with { X = left }, BoundaryMgr.singleton.CheckScreenPos(nearLeftEdge));

        part.Owner.SetActive(false); // a hidden part covers nothing
        Assert.Equal(covered, BoundaryMgr.singleton.CheckPos(covered));
        // Lines that only touch don't cross each other.
        Assert.False(BoundaryMgr.CrossLine(default, new(10, 0), new(5, 0), new(5, 9), out _));
    }
}
