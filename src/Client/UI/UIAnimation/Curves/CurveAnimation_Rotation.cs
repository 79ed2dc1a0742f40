namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>Turns an object. The curves contain its angles in degrees; an angle without a curve stays as it is.</summary>
internal sealed class CurveAnimation_Rotation(Transform target, Curve? x, Curve? y, Curve? z) : ICurveAnimation
{
    /// <summary>The original rotation, which <see cref="Rewind"/> restores.</summary>
    private readonly Quaternion RawLocalRotation = target.LocalRotation; // before the animation

    private readonly Vector3 _originalAngles = target.LocalEulerAngles;

    public void DoUpdate(CurveTime time) =>
        target.LocalEulerAngles = new Vector3(time.GetValue(x, _originalAngles.X), time.GetValue(y, _originalAngles.Y), time.GetValue(z, _originalAngles.Z));

    public void Rewind() => target.LocalRotation = RawLocalRotation;
}
