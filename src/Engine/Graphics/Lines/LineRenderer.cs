using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>
/// A ribbon through several points, which faces the camera by default. A material with the shader Line can make it dashed, move the
/// dashes, lay it flat on the ground or let it glow.
/// </summary>
[ForContent]
public sealed class LineRenderer : Renderer
{
    public float StartWidth = 0.1f;
    public float EndWidth = 0.1f;
    public Color StartColor = Color.White;
    public Color EndColor = Color.White;

    /// <summary>Whether the points are in world space. Otherwise they are relative to the object.</summary>
    public bool IsInWorld = true;

    /// <summary>Whether the last point is connected with the first.</summary>
    public bool IsLoop;

    [Saved] private List<Vector3> _points = [];
    private readonly List<Vector3> _worldPoints = [];
    private readonly Ribbon _ribbon = new();

    public int PointCount
    {
        get => _points.Count;
        set => CollectionsMarshal.SetCount(_points, value);
    }

    /// <summary>Width at both ends; when read, the width at the start.</summary>
    public float Width
    {
        get => StartWidth;
        set => (StartWidth, EndWidth) = (value, value);
    }

    /// <summary>Colour at both ends; when read, the colour at the start.</summary>
    public Color Color
    {
        get => StartColor;
        set => (StartColor, EndColor) = (value, value);
    }

    public override Bounds Bounds
    {
        get
        {
            Build();
            return _ribbon.Bounds;
        }
    }

    public Vector3 GetPoint(int index) => _points[index];

    public void SetPoint(int index, Vector3 point) => _points[index] = point;

    public void SetPoints(params ReadOnlySpan<Vector3> points)
    {
        PointCount = points.Length;
        points.CopyTo(CollectionsMarshal.AsSpan(_points));
    }

    /// <summary>Adds the ribbon that was built when <see cref="Bounds"/> was last read.</summary>
    internal override void Collect(DrawList list, Camera camera) => list.Add(this, Mesh.Quad, LineMaterial.Of(this), _ribbon.Parts);

    private void Build()
    {
        _worldPoints.Clear();
        foreach (var point in _points)
        {
            _worldPoints.Add(IsInWorld ? point : Transform.TransformPoint(point));
        }
        _ribbon.Build(CollectionsMarshal.AsSpan(_worldPoints), IsLoop, StartWidth, EndWidth, StartColor, EndColor);
    }
}
