namespace Vantor.Render;

/// <summary>Moves its child objects along its x-axis, like clouds in the wind.</summary>
[ForContent]
public sealed class Breeze : Component
{
    /// <summary>Speed in units per second.</summary>
    public float Speed = 1;

    /// <summary>Width of the area in which the children move. Both ends must be out of sight, because children jump from one to the other.</summary>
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
        var cameraPosition = Camera.Main is var camera && camera != null ? Vector3.Dot(camera.Transform.Position - Transform.Position, Transform.Right) : 0;
        var drift = Speed * Time.Now; // a double, because a large float would move the children in visible steps
        for (var i = 0; i < _starts.Length; i++)
        {
            var position = _starts[i].X + drift;
            // Moves the child by a multiple of the breadth, so that it stays within half a breadth of the camera.
            Transform.Child(i).LocalPosition = _starts[i] with { X = (float)(position - (Breadth * Math.Round((position - cameraPosition) / Breadth))) };
        }
    }
}
