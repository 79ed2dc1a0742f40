namespace Vantor.Engine;

/// <summary>Tweens that move, turn, scale or shake an object. An axis is 0 for x, 1 for y, 2 for z.</summary>
public static class TransformTweens
{
    public static Tween TweenPosition(this Transform place, Vector3 end, float seconds) =>
        Tween.To(() => place.Position, value => place.Position = value, end, seconds).SetTarget(place);

    public static Tween TweenPosition(this Transform place, int axis, float end, float seconds) =>
        Tween.To(() => place.Position[axis], value => place.Position = With(place.Position, axis, value), end, seconds).SetTarget(place);

    public static Tween TweenLocalPosition(this Transform place, Vector3 end, float seconds) =>
        Tween.To(() => place.LocalPosition, value => place.LocalPosition = value, end, seconds).SetTarget(place);

    public static Tween TweenLocalPosition(this Transform place, int axis, float end, float seconds) =>
        Tween.To(() => place.LocalPosition[axis], value => place.LocalPosition = With(place.LocalPosition, axis, value), end, seconds).SetTarget(place);

    public static Tween TweenAnchoredPosition(this RectTransform place, Vector2 end, float seconds) =>
        Tween.To(() => place.AnchoredPosition, value => place.AnchoredPosition = value, end, seconds).SetTarget(place);

    public static Tween TweenScale(this Transform place, Vector3 end, float seconds) =>
        Tween.To(() => place.LocalScale, value => place.LocalScale = value, end, seconds).SetTarget(place);

    public static Tween TweenScale(this Transform place, float end, float seconds) => place.TweenScale(new Vector3(end), seconds);

    public static Tween TweenScale(this Transform place, int axis, float end, float seconds) =>
        Tween.To(() => place.LocalScale[axis], value => place.LocalScale = With(place.LocalScale, axis, value), end, seconds).SetTarget(place);

    /// <summary>Turns the object in world space, the shortest way.</summary>
    public static Tween TweenRotation(this Transform place, Vector3 eulerAngles, float seconds) =>
        Tween.To(() => place.Rotation, value => place.Rotation = value, Rotations.FromEuler(eulerAngles), seconds).SetTarget(place);

    public static Tween TweenLocalRotation(this Transform place, Vector3 eulerAngles, float seconds) =>
        Tween.To(() => place.LocalRotation, value => place.LocalRotation = value, Rotations.FromEuler(eulerAngles), seconds).SetTarget(place);

    /// <summary>Turns the object to face a point. If <paramref name="isUpright"/> is true, it turns only around the vertical axis.</summary>
    public static Tween TweenLookAt(this Transform place, Vector3 point, float seconds, bool isUpright = false) =>
        new LookTween(place, point, isUpright, seconds).SetTarget(place);

    public static PathTween TweenPath(this Transform place, IReadOnlyList<Vector3> points, float seconds, bool isSmooth = true) =>
        new(place, points, isSmooth, seconds);

    /// <param name="vibrations">Number of swings per second.</param>
    /// <param name="randomness">Degrees, 0 to 180, by which a swing may differ from the opposite direction of the last swing.</param>
    /// <param name="fades">Whether the swings get weaker towards the end.</param>
    public static Tween ShakePosition(this Transform place, float seconds, Vector3 strength, int vibrations = 10, float randomness = 90, bool fades = true) =>
        new ShakeTween((from, to) => place.LocalPosition += to - from, seconds, strength, vibrations, randomness, fades).SetTarget(place);

    /// <param name="strength">Degrees around each axis.</param>
    public static Tween ShakeRotation(this Transform place, float seconds, Vector3 strength, int vibrations = 10, float randomness = 90, bool fades = true) =>
        new ShakeTween(
            (from, to) => place.LocalRotation = Quaternion.Normalize(place.LocalRotation * Quaternion.Inverse(Rotations.FromEuler(from)) * Rotations.FromEuler(to)),
            seconds, strength, vibrations, randomness, fades).SetTarget(place);

    public static Tween ShakeScale(this Transform place, float seconds, Vector3 strength, int vibrations = 10, float randomness = 90, bool fades = true) =>
        new ShakeTween((from, to) => place.LocalScale += to - from, seconds, strength, vibrations, randomness, fades).SetTarget(place);

    private static Vector3 With(Vector3 vector, int axis, float value)
    {
        vector[axis] = value;
        return vector;
    }
}
