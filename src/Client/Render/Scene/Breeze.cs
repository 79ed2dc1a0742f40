namespace Vantor.Render;

/// <summary>
/// Lets the wind carry everything in this object along its x axis. What has left the picture on one side comes back on the other, so that
/// a few clouds are enough.
/// </summary>
public sealed class Breeze : Component
{
    /// <summary>Units a second.</summary>
    public float Speed = 1;

    /// <summary>Wider than the picture by the largest thing, on both sides.</summary>
    public float Breadth = 200;

    private Vector3[] _starts = [];

    protected override void Started()
    {
        _starts = new Vector3[Transform.ChildCount];
        for (var i = 0; i < _starts.Length; i++)
        {
            _starts[i] = Transform.Child(i).LocalPosition;
        }
    }

    protected override void LateFrame()
    {
        var middle = Camera.Main is var camera && camera != null ? Vector3.Dot(camera.Transform.Position - Transform.Position, Transform.Right) : 0;
        var way = Speed * (float)Time.Now;
        for (var i = 0; i < _starts.Length; i++)
        {
            var along = _starts[i].X + way;
            Transform.Child(i).LocalPosition = _starts[i] with { X = along - (Breadth * MathF.Round((along - middle) / Breadth)) };
        }
    }
}
