namespace Vantor.UI.UIAnimation.CurveAnimation;

internal sealed class CurveAnimation_Rotation(Transform place, Curve? x, Curve? y, Curve? z) : ICurveAnimation
{
    private readonly Quaternion RawLocalRotation = place.LocalRotation;
    private readonly Vector3 _angles = place.LocalEulerAngles;

    public void DoUpdate(CurveTime time) =>
        place.LocalEulerAngles = new Vector3(time.On(x, _angles.X), time.On(y, _angles.Y), time.On(z, _angles.Z));

    public void Rewind() => place.LocalRotation = RawLocalRotation;
}
