using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>A ribbon along the latest part of its object's path.</summary>
[ForContent]
public sealed class TrailRenderer : Renderer
{
    /// <summary>Seconds for which each part of the path stays visible.</summary>
    public float Duration = 0.5f;

    public float StartWidth = 0.3f;
    public float EndWidth;
    public Color StartColor = Color.White;
    public Color EndColor = Color.White.WithAlpha(0);

    /// <summary>Distance that the object moves before the trail gets another point.</summary>
    public float StepLength = 0.1f;

    /// <summary>Whether the trail follows the object. If not, it gets shorter until it is gone.</summary>
    public bool IsEmitting = true;

    /// <summary>Earlier positions of the object, the latest first, and the times at which it was there.</summary>
    private readonly List<Vector3> _points = [];
    private readonly List<double> _times = [];
    private readonly Ribbon _ribbon = new();

    public override Bounds Bounds => _ribbon.Bounds;

    /// <summary>Runs after everything that moves objects in a frame.</summary>
    public override int Priority => int.MaxValue;

    /// <summary>Removes the trail, for example when the object jumps to another place.</summary>
    public void Clear()
    {
        _points.Clear();
        _times.Clear();
        Build();
    }

    protected override void Activated()
    {
        base.Activated();
        Clear();
    }

    protected override void LateFrame()
    {
        var keptCount = _times.Count;
        while (keptCount > 0 && _times[keptCount - 1] < Time.Now - Duration)
        {
            keptCount--;
        }
        _times.RemoveRange(keptCount, _times.Count - keptCount);
        _points.RemoveRange(keptCount, _points.Count - keptCount);
        if (IsEmitting)
        {
            Follow(Transform.Position);
        }
        Build();
    }

    internal override void Collect(DrawList list, Camera camera) => list.Add(this, Mesh.Quad, LineMaterial.Of(this), _ribbon.Parts);

    /// <summary>Moves the first point to the object's position. Adds a new first point after each full step.</summary>
    private void Follow(Vector3 position)
    {
        if (_points.Count < 2 || Vector3.Distance(_points[1], position) >= StepLength)
        {
            _points.Insert(0, position);
            _times.Insert(0, Time.Now);
            return;
        }
        (_points[0], _times[0]) = (position, Time.Now);
    }

    private void Build() => _ribbon.Build(CollectionsMarshal.AsSpan(_points), isLoop: false, StartWidth, EndWidth, StartColor, EndColor);
}
