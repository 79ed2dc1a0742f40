namespace Vantor.Game.WorldMap;

/// <summary>Turns an emitter (the part of an island that shoots) towards its target, or in random directions while there is none.</summary>
public sealed class EmitterBehavior : Component
{
    /// <summary>How fast the object turns. It turns more slowly the closer it is to its new direction.</summary>
    private const float _turnSpeed = 2;

    private Vector3 targetPos;
    private bool hasTargetPos;

    /// <summary>Seconds since the last random direction was chosen; 0 to choose a new one.</summary>
    private float rollTimer;

    /// <summary>Seconds for which the object keeps a random direction.</summary>
    private float rollInterval;

    public void LockTarget(Vector3 point) => (targetPos, hasTargetPos) = (point, true);

    public void UnLockTarget() => (hasTargetPos, rollTimer) = (false, 0);

    protected override void Frame()
    {
        var direction = targetPos - Transform.Position;
        if (new Vector2(direction.X, direction.Z) is var ahead && ahead != Vector2.Zero)
        {
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(ahead.X, ahead.Y));
            Transform.Rotation = Quaternion.Slerp(Transform.Rotation, turn, MathF.Min(_turnSpeed * Time.Delta, 1));
        }
        if (hasTargetPos)
        {
            return;
        }
        if (rollTimer == 0)
        {
            rollInterval = Random.Shared.Next(3, 6);
            var (sin, cos) = MathF.SinCos(Random.Shared.Next(360) * MathF.PI / 180);
            targetPos = Transform.Position + new Vector3(sin, 0, cos);
        }
        rollTimer += Time.Delta;
        if (rollTimer >= rollInterval)
        {
            rollTimer = 0;
        }
    }
}
