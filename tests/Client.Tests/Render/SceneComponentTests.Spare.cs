namespace Vantor.Tests.Render;

/// <content>
/// Tests of the spare class <see cref="Bezier"/>, a curve in the scene. Objects can move along a closed loop through all its points. An open curve has four
/// points: two ends, and two control points between them, which bend the curve.
/// </content>
public sealed partial class SceneComponentTests
{
    [Fact]
    public void Boat_on_a_loop_keeps_its_speed_and_looks_ahead()
    {
        var boat = new SceneObject("boat").AddComponent<Bezier>();
        boat.points = [CreatePoint(new(0, 0, 0)), CreatePoint(new(10, 0, 0))]; // the loop leads along the x axis, and back
        _engine.RunFrame(0.1);
        boat.speed = 2 / Time.Delta; // 2 units per frame
        foreach (var x in (float[])[2, 4, 6, 8])
        {
            boat.Move(); // by one frame
            Assert.Equal(x, boat.Transform.Position.X, 0.02f);
            Assert.Equal(90, boat.Transform.EulerAngles.Y, 0.1f); // looks along the x axis
        }
    }

    [Fact]
    public void Curve_can_be_computed_from_its_ends_alone()
    {
        var (start, end) = (new Vector3(0, 0, 0), new Vector3(10, 10, 0));
        var curve = CreateCurve(start, end);

        var points = curve.TestGetOpenPts(count: 2); // divides the curve into two halves

        // TestGetOpenPts ignores the curve's own control points, and uses these.
        var (control1, control2) = (new Vector3(9, 3, 0), new Vector3(4, 3, 0));
        var middle = (start + (3 * control1) + (3 * control2) + end) / 8; // the formula for the middle of any such curve
        Assert.Equal([start, middle, end], points);
    }

    /// <summary>In the mode Test, DrawGuides chooses the control points, so that the curve is an arch.</summary>
    [Fact]
    public void Drawing_in_the_mode_Test_places_the_control_points()
    {
        var curve = CreateCurve(start: new(0, 0, 0), end: new(20, 0, 0));
        curve.mode = Bezier.E_Mode.Test;
        curve.DrawGuides(seconds: 1);
        Assert.Equal([new(8, 6, 0), new(18, 6, 0)], [curve.points[1].Position, curve.points[2].Position]);
    }

    /// <summary>In the mode Open, DrawGuides always draws a curve from the origin to the point (1, 0, 0).</summary>
    [Fact]
    public void Drawing_in_the_mode_Open_moves_the_ends()
    {
        var curve = CreateCurve(start: new(5, 0, 0), end: new(10, 0, 0));
        curve.mode = Bezier.E_Mode.Open;
        curve.DrawGuides(seconds: 1);
        Assert.Equal([new(0, 0, 0), new(1, 0, 0)], [curve.points[0].Position, curve.points[3].Position]);
    }

    /// <summary>Creates a curve whose two control points aren't placed yet.</summary>
    private static Bezier CreateCurve(Vector3 start, Vector3 end)
    {
        var curve = new SceneObject("curve").AddComponent<Bezier>();
        curve.points = [CreatePoint(start), CreatePoint(default), CreatePoint(default), CreatePoint(end)];
        return curve;
    }

    private static Transform CreatePoint(Vector3 position)
    {
        var point = new SceneObject("point").Transform;
        point.Position = position;
        return point;
    }
}
