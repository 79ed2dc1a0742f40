namespace Vantor.Render;

/// <summary>Moves its object along the object's own x axis in an endless loop.</summary>
[ForContent]
public sealed class MoveingLoop : Component
{
    /// <summary>The loop begins at this distance from the object's first position, and ends at twice this distance.</summary>
    public float OffsetDis;
    /// <summary>The speed. The object moves by <c>x * MoveSpeed / 100</c> per second, where x is the coordinate at which the loop begins.</summary>
    public float MoveSpeed = 0.5f;
    /// <summary>Distance from the start of the loop at which the object reappears after each round.</summary>
    public float FixOffset = 0.5f;

    /// <summary>The object's first position, relative to its parent.</summary>
    public Vector3 OringnalPoz { get; private set; }

    protected override void Started() => OringnalPoz = Transform.LocalPosition;

    protected override void LateFrame()
    {
        if (Transform.LocalPosition.X >= OringnalPoz.X + (2 * OffsetDis))
        {
            Transform.LocalPosition = OringnalPoz with { X = OringnalPoz.X + OffsetDis + FixOffset };
            return;
        }
        var step = (OringnalPoz.X + OffsetDis) * MoveSpeed * Time.Delta * 0.01f;
        Transform.LocalPosition += Vector3.Transform(new Vector3(step, 0, 0), Transform.LocalRotation);
    }
}
