namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>Turns an object. The curves contain its angles in degrees; an angle without a curve stays as it is.</summary>
internal sealed class CurveAnimation_Rotation(Transform target, Curve? x, Curve? y, Curve? z) : ICurveAnimation
{
    private readonly Quaternion RawLocalRotation = target.LocalRotation;
    private readonly Vector3 _angles = target.LocalEulerAngles;

    public void DoUpdate(CurveTime time) =>
        target.LocalEulerAngles = new Vector3(time.GetValue(x, _angles.X), time.GetValue(y, _angles.Y), time.GetValue(z, _angles.Z));

    public void Rewind() => target.LocalRotation = RawLocalRotation;
}
