using Utils.Algorithm;
using Vantor.Tests.Core;
using static Vantor.MathUtil;

namespace Vantor.Tests.Spare;

/// <summary>Tests spare code for curves, noise, rays, positions of boxes, and calls of callbacks.</summary>
public sealed class NumbersTests
{
    [Fact]
    public void Curves_lead_from_start_to_end()
    {
        for (var type = EaseType.min + 1; type < EaseType.max; type++)
        {
            // Exponential curves miss their start or end by up to a thousandth of the way.
            var slack = type is EaseType.easeInExpo or EaseType.easeOutExpo or EaseType.easeInOutExpo ? 0.011f : 0.0001f;
            Assert.Equal(10, Curve(type, 10, 20, 0), slack);
            Assert.Equal(20, Curve(type, 10, 20, 1), slack);
        }
    }

    [Theory]
    [InlineData(EaseType.easeInQuad, 0.5f, 0.25f)]
    [InlineData(EaseType.easeInQuad, 1.5f, 2.25f)]
    [InlineData(EaseType.linear, 1.5f, 1)]
    [InlineData(EaseType.easeOutCubic, 0.5f, 0.875f)]
    [InlineData(EaseType.easeInOutQuint, 0.25f, 0.015625f)]
    [InlineData(EaseType.easeOutBounce, 0.9f, 0.98813f)]
    [InlineData(EaseType.easeInBack, 0.5f, -0.0876975f)]
    [InlineData(EaseType.easeInExpo, 0, 0.0009765625f)]
    [InlineData(EaseType.easeInOutElastic, 0.25f, -0.0078125f)]
    [InlineData(EaseType.easeOutElastic, -0.15f, 3.828427f)]
    [InlineData(EaseType.spring, 0.5f, 1.051f)]
    public void Curves_have_their_shape(EaseType type, float time, float expected) => Assert.Equal(expected, Curve(type, 0, 1, time), 0.0005f);

    [Fact]
    public void Curves_can_be_called_by_their_names()
    {
        for (var type = EaseType.min + 1; type < EaseType.max; type++)
        {
            Assert.Equal(Curve(type, 2, 7, 0.3f), typeof(MathUtil).GetMethod(type.ToString())!.Invoke(null, [2f, 7f, 0.3f]));
        }
    }

    [Fact]
    public void Noise_is_smooth_repeatable_and_zero_at_the_origin()
    {
        var noise = new SimplexNoise(42);
        var (same, other) = (new SimplexNoise(42), new SimplexNoise(43));
        Assert.Equal((0, 0, 0), (noise.Noise(0, 0), noise.Noise(0, 0, 0), noise.Noise(0, 0, 0, 0)));

        var (largest, steepest, difference) = (0.0, 0.0, 0.0);
        for (var i = 0; i < 5000; i++)
        {
            var (x, y, z, w) = (i * 0.173, i * -0.091, i * 0.057, i * 0.219);
            double[] here = [noise.Noise(x), noise.Noise(x, y), noise.Noise(x, y, z), noise.Noise(x, y, z, w)];
            double[] beside = [noise.Noise(x + 0.001), noise.Noise(x + 0.001, y), noise.Noise(x + 0.001, y, z), noise.Noise(x + 0.001, y, z, w)];
            Assert.Equal(here[3], same.Noise(x, y, z, w));
            difference += Math.Abs(here[1] - other.Noise(x, y));
            largest = Math.Max(largest, here.Max(Math.Abs));
            steepest = Math.Max(steepest, here.Zip(beside, (a, b) => Math.Abs(a - b)).Max());
        }
        Assert.InRange(largest, 0.8, 1.1);
        Assert.InRange(steepest, 0.001, 0.02);
        Assert.True(difference > 500);
    }

    /// <summary>Compares sums of noise octaves with sums that the test builds from single octaves.</summary>
    [Fact]
    public void Noise_is_summed_to_hills_ridges_and_basins()
    {
        var noise = new SimplexNoise(42);
        var (x, y) = (3.7, -1.2);
        var (coarse, fine) = (noise.Noise(x, y), noise.Noise(2 * x, 2 * y));
        Assert.Equal((0.5 * coarse) + (0.15 * fine), noise.Noise2DFBM(x, y, nOctaves: 2, deltaAmp: 0.3, deltaWLen: 2), 9);
        Assert.Equal((0.5 * noise.Noise(x, y, 1)) + (0.15 * noise.Noise(2 * x, 2 * y, 2)), noise.Noise3DFBM(x, y, z: 1, nOctaves: 2, deltaAmp: 0.3, deltaWLen: 2), 9);

        // These fields are read at coordinates that the field itself shifts: x by 0.3 times its value here, y by 0.3 times its value 10.5 aside.
        var (here, aside) = (0.7 * coarse, 0.7 * noise.Noise(x + 10.5, y));
        Assert.Equal(0.7 * noise.Noise(x + (0.3 * here), y + (0.3 * aside)), noise.HillFbm(x, y, nOctaves: 1, deltaAmp: 0.3, deltaWLen: 2), 9);
        (here, aside) = (0.7 * (1 - Math.Abs(coarse)), 0.7 * (1 - Math.Abs(noise.Noise(x + 10.5, y))));
        Assert.Equal(0.7 * (1 - Math.Abs(noise.Noise(x + (0.3 * here), y + (0.3 * aside)))), noise.WarpedFbm(x, y, nOctaves: 1, deltaAmp: 0.3, deltaWLen: 2), 9);

        Assert.Equal((coarse + 5) * 0.8, noise.BasinFbm(x, y, nOctaves: 1, exponentArrr: [0.8], deltaWLen: 2, offset: 5), 9);
        Assert.Equal(((coarse + 5) * 0.8) + ((fine + 5) * 0.4 / 2), noise.BasinFbm(x, y, nOctaves: 2, exponentArrr: [0.8, 0.4], deltaWLen: 2, offset: 5), 9); // an octave's weight is at most 1
    }

    [Fact]
    public void Callback_is_called_if_there_is_one()
    {
        var sum = 0;
        Action<int, int, int> three = (a, b, c) => sum += a + b + c;
        Action<int, int> two = (a, b) => sum += a * b;
        Assert.Equal((true, true, 5), (three.InvokeGracefully(1, 2, 3), two.InvokeGracefully(4, 5), ((Func<int>)(() => 5)).InvokeGracefully()));
        Assert.Equal(26, sum);
        Assert.Equal((false, false, 0), (((Action?)null).InvokeGracefully(), ((Action<int>?)null).InvokeGracefully(1), ((Func<int>?)null).InvokeGracefully()));
    }

    [Fact]
    public void Ray_hits_mesh_triangles_from_both_sides()
    {
        using var bare = new BareEngine();
        var shown = new SceneObject("mesh").AddComponent<MeshRenderer>();
        shown.Mesh = new Mesh();
        shown.Mesh.Set([new(0, 0, 5), new(0, 4, 5), new(4, 0, 5), new(0, 0, 3), new(4, 0, 3), new(0, 4, 3), new(0, 0, -1), new(4, 0, -1), new(0, 4, -1)], [0, 1, 2, 3, 4, 5, 6, 7, 8]);
        shown.Transform.LocalPosition = new(0, 0, 1);

        var hits = MeshRaycast.GetInteractPoint(new Ray(new(1, 1, 1), Vector3.UnitZ), shown.Transform)!;
        Assert.Equal([new(1, 1, 4), new(1, 1, 6)], hits.Select(hit => hit.interactPoint));
        Assert.Equal([Vector3.UnitZ, -Vector3.UnitZ], hits.Select(hit => hit.normal));
        Assert.Null(MeshRaycast.GetInteractPoint(default, new SceneObject("empty").Transform));
    }

    [Fact]
    public void Box_is_put_beside_another_where_there_is_room()
    {
        using var bare = new BareEngine();
        // The inner box is near the lower right corner of the outer one, so there is room on its upper left.
        var (outer, inner, move) = (Box(0, 0, 100, 100), Box(30, -30, 20, 20), Box(0, 0, 10, 6));

        // To the left of the inner box, with the top turned towards it. The position doesn't take the turn into account:
        // the inner box begins at 20, minus the padding of 2, minus half the width of the moved box, which is 5.
        AlignCtrl(outer, inner, move, padding: new(2, 2), allowRotate: true);
        Assert.Equal((13, -30, -90), (move.Position.X, move.Position.Y, MathF.Round(move.LocalEulerAngles.Z > 180 ? move.LocalEulerAngles.Z - 360 : move.LocalEulerAngles.Z)));

        // At the upper left corner of the inner box.
        move.LocalEulerAngles = Vector3.Zero;
        Assert.Equal((int)CornerType.leftTop, AlignCtrlToCornerOfSquare(outer, inner, move, padding: new(2, 3), allowRotate: false));
        Assert.Equal(new Vector3(18, -17, 0), move.Position); // the corner at (20, -20) with the padding

        // Diagonally outside this corner. The pivot is then the lower right corner of the moved box.
        CalcAlignPos(outer, inner, move, padding: new(1, 1));
        Assert.Equal((new Vector3(19, -19, 0), new Vector2(1, 0)), (move.Position, move.Pivot));

        CenterCtrl(inner, move, new(1, 2)); // in the middle of the inner box, with an offset
        Assert.Equal(new Vector3(31, -28, 0), move.Position);
    }

    /// <summary>The methods return the centre that the second rectangle needs to be inside the first one, anywhere or at an edge.</summary>
    [Fact]
    public void Rectangle_is_moved_into_another()
    {
        Assert.Equal(new Vector2(-45, -47), GetPosInsideBox(new(-50, -50, 100, 100), new(-70, -70, 10, 6)));
        Assert.Equal(new Vector2(45, 10), GetPosOfBoxEdge(new(-50, -50, 100, 100), new(25, 7, 10, 6))); // at the nearest edge, the right one
        Assert.Equal(new Vector2(45, -5), GetPosOfBoxEdge(new(-50, -5, 100, 10), new(60, -10, 10, 20))); // without enough room
        Assert.Equal(new Vector2(30, -47), GetPosOfBoxYMin(new(-50, -50, 100, 100), new(25, 7, 10, 6))); // at the lower edge
    }

    /// <summary>Creates a box with its centre at a point.</summary>
    private static RectTransform Box(float x, float y, float width, float height)
    {
        var rect = new RectTransform { SizeDelta = new(width, height) };
        _ = new SceneObject("box", rect);
        rect.Position = new(x, y, 0);
        return rect;
    }
}
