namespace Vantor.Tests.Render;

/// <content>Tests of spare code.</content>
public sealed partial class SceneScriptTests
{
    [Fact]
    public void Boat_on_a_loop_keeps_its_speed_and_looks_ahead()
    {
        var boat = new SceneObject("boat").AddComponent<Bezier>();
        boat.points = [CreatePoint(default), CreatePoint(new Vector3(10, 0, 0))];
        _game.Pass(0.1);
        boat.speed = 2 / Time.Delta;
        foreach (var (x, yaw) in ((float, float)[])[(2, 90), (4, 90), (6, 90), (8, 90)])
        {
            boat.Move();
            Assert.Equal(x, boat.Transform.Position.X, 0.02f);
            Assert.Equal(yaw, boat.Transform.EulerAngles.Y, 0.1f);
        }
    }

    /// <summary>
    /// TestGetOpenPts computes the two inner points itself: from (0, 0) to (10, 10), they are (9, 3) and (4, 3), in this order. The middle of the path is
    /// 1/8 of each end plus 3/8 of each inner point.
    /// </summary>
    [Fact]
    public void Rising_path_needs_only_its_two_ends()
    {
        var path = new SceneObject("path").AddComponent<Bezier>();
        path.points = [.. ((Vector3[])[default, default, default, new(10, 10, 0)]).Select(CreatePoint)];
        Assert.Equal([default, new(6.125f, 3.5f, 0), new(10, 10, 0)], path.TestGetOpenPts(2));
    }

    /// <summary>DrawGuides shows designers the path. In two modes, it also moves some of the path's four points.</summary>
    [Fact]
    public void Drawing_the_path_moves_its_points()
    {
        var path = new SceneObject("path").AddComponent<Bezier>();
        path.points = [.. ((Vector3[])[default, default, default, new(10, 0, 0)]).Select(CreatePoint)];

        // The mode Test places the inner points at 40% and 90% of the path, above the line between the ends.
        path.mode = Bezier.E_Mode.Test;
        path.DrawGuides(1);
        Assert.Equal([new(4, 3, 0), new(9, 3, 0)], [path.points[1].Position, path.points[2].Position]);

        // The mode Open moves the ends to (0, 0, 0) and (1, 0, 0), so that designers shape all paths between the same points.
        path.mode = Bezier.E_Mode.Open;
        path.DrawGuides(1);
        Assert.Equal(Vector3.UnitX, path.points[3].Position);
    }

    private static Transform CreatePoint(Vector3 position)
    {
        var point = new SceneObject("point").Transform;
        point.Position = position;
        return point;
    }
}
