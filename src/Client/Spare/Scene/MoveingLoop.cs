namespace Vantor.Render;

/// <summary>Moves its object in an endless loop: at the end of the stretch it jumps back to the start.</summary>
public sealed class MoveingLoop : Component
{
    public float OffsetDis;
    public float MoveSpeed = 0.5f;
    public float FixOffset = 0.5f;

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
