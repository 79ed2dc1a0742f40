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
    /// A path is a curve between two ends, and two control points between them pull it to their side. TestGetOpenPts only uses the ends, and computes
    /// the control points itself.
    /// </summary>
    [Fact]
    public void Path_can_compute_its_control_points()
    {
        var (start, end) = (new Vector3(0, 0, 0), new Vector3(10, 10, 0));
        var path = CreatePath(start, end);

        // The control points are (9, 3) and (4, 3), in this order. The middle of the path is 1/8 of each end plus 3/8 of each control point.
        Assert.Equal([start, new(6.125f, 3.5f, 0), end], path.TestGetOpenPts(2));
    }

    /// <summary>DrawGuides draws the path as a line, for designers. In the mode Test, it first places the control points above the path.</summary>
    [Fact]
    public void Drawing_a_path_in_test_mode_places_its_control_points()
    {
        var path = CreatePath(new(0, 0, 0), new(10, 0, 0));
        path.mode = Bezier.E_Mode.Test;
        path.DrawGuides(seconds: 1);
        Assert.Equal([new(4, 3, 0), new(9, 3, 0)], [path.points[1].Position, path.points[2].Position]);
    }

    /// <summary>In the mode Open, designers shape all paths between the same two ends.</summary>
    [Fact]
    public void Drawing_an_open_path_moves_its_ends()
    {
        var path = CreatePath(new(5, 0, 0), new(10, 0, 0));
        path.mode = Bezier.E_Mode.Open;
        path.DrawGuides(seconds: 1);
        Assert.Equal([new(0, 0, 0), new(1, 0, 0)], [path.points[0].Position, path.points[3].Position]);
    }

    /// <summary>Creates a path whose two control points aren't set yet.</summary>
    private static Bezier CreatePath(Vector3 start, Vector3 end)
    {
        var path = new SceneObject("path").AddComponent<Bezier>();
        path.points = [CreatePoint(start), CreatePoint(default), CreatePoint(default), CreatePoint(end)];
        return path;
    }

    private static Transform CreatePoint(Vector3 position)
    {
        var point = new SceneObject("point").Transform;
        point.Position = position;
        return point;
    }
}
