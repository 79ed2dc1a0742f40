using Utils.Algorithm;
using Vantor.Tests.Core;
using static Vantor.MathUtil;

namespace Vantor.Tests.Spare;

/// <summary>Tests spare code that finds where a ray hits a mesh, and code that places a box inside another one or beside it.</summary>
public sealed class GeometryTests : IDisposable
{
    // The inner box is near the lower right corner of the outer box. The moved box is placed where there is more room.
    private readonly RectTransform _outer;
    private readonly RectTransform _inner;
    private readonly RectTransform _moved;

    private readonly BareEngine _engine = new();

    public GeometryTests() => (_outer, _inner, _moved) = (Box(0, 0, 100, 100), Box(30, -30, 20, 20), Box(0, 0, 10, 6));

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Ray_hits_mesh_triangles_from_both_sides()
    {
        var renderer = new SceneObject("mesh").AddComponent<MeshRenderer>();
        renderer.Mesh = new Mesh(); // has three triangles; the last one is behind the start of the ray
        renderer.Mesh.Set([new(0, 0, 5), new(0, 4, 5), new(4, 0, 5), new(0, 0, 3), new(4, 0, 3), new(0, 4, 3), new(0, 0, -1), new(4, 0, -1), new(0, 4, -1)], [0, 1, 2, 3, 4, 5, 6, 7, 8]);
        renderer.Transform.LocalPosition = new(0, 0, 1);

        var hits = MeshRaycast.GetInteractPoint(new Ray(new(1, 1, 1), Vector3.UnitZ), renderer.Transform)!;
        Assert.Equal([new(1, 1, 4), new(1, 1, 6)], hits.Select(hit => hit.interactPoint));
        Assert.Equal([Vector3.UnitZ, -Vector3.UnitZ], hits.Select(hit => hit.normal));
        Assert.Null(MeshRaycast.GetInteractPoint(default, new SceneObject("empty").Transform));
    }

    /// <summary>The left edge of the inner box is at x = 20. The moved box is 10 units wide, and the padding between the boxes is 2.</summary>
    [Fact]
    public void Box_is_put_beside_another_and_turned_towards_it()
    {
        AlignCtrl(_outer, _inner, _moved, padding: new(2, 2), allowRotate: true);
        Assert.Equal((20 - 2 - 5, -30), (_moved.Position.X, _moved.Position.Y)); // 5 is half the width of the moved box before it is turned
        Assert.Equal(-90, Math.IEEERemainder(_moved.LocalEulerAngles.Z, 360), 0.01); // its top points to the right, where the inner box is
    }

    /// <summary>The upper left corner of the inner box is at (20, -20).</summary>
    [Fact]
    public void Box_is_put_at_a_corner_or_in_the_middle_of_another()
    {
        Assert.Equal((int)CornerType.leftTop, AlignCtrlToCornerOfSquare(_outer, _inner, _moved, padding: new(2, 3), allowRotate: false));
        Assert.Equal(new Vector3(20 - 2, -20 + 3, 0), _moved.Position);

        // CalcAlignPos makes the lower right corner of the moved box its pivot. The position of a box is that of its pivot.
        CalcAlignPos(_outer, _inner, _moved, padding: new(1, 1));
        Assert.Equal((new Vector3(20 - 1, -20 + 1, 0), new Vector2(1, 0)), (_moved.Position, _moved.Pivot));

        CenterCtrl(_inner, _moved, offsetFromCenter: new(1, 2));
        Assert.Equal(new Vector3(30 + 1, -30 + 2, 0), _moved.Position);
    }

    /// <summary>Each method returns where the middle of the second rectangle would be after a move into the first one.</summary>
    [Fact]
    public void Rectangle_is_moved_into_another()
    {
        Assert.Equal(new Vector2(-45, -47), GetPosInsideBox(new(-50, -50, 100, 100), new(-70, -70, 10, 6)));
        Assert.Equal(new Vector2(45, 10), GetPosOfBoxEdge(new(-50, -50, 100, 100), new(25, 7, 10, 6))); // at the nearest edge, the right one
        Assert.Equal(new Vector2(45, -5), GetPosOfBoxEdge(new(-50, -5, 100, 10), new(60, -10, 10, 20))); // too tall, so it sticks out at the bottom
        Assert.Equal(new Vector2(30, -47), GetPosOfBoxYMin(new(-50, -50, 100, 100), new(25, 7, 10, 6))); // at the lower edge
    }

    /// <summary>Creates a box with its middle at a point.</summary>
    private static RectTransform Box(float x, float y, float width, float height)
    {
        var rect = new RectTransform { SizeDelta = new(width, height) };
        _ = new SceneObject("box", rect);
        rect.Position = new(x, y, 0);
        return rect;
    }
}
