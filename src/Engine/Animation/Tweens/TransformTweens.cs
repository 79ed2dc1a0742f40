namespace Vantor.Engine;

/// <summary>Tweens that move, turn, scale or shake an object. An axis is 0 for x, 1 for y, 2 for z.</summary>
public static class TransformTweens
{
    public static Tween TweenPosition(this Transform transform, Vector3 end, float seconds) =>
        Tween.To(() => transform.Position, value => transform.Position = value, end, seconds).SetTarget(transform);

    public static Tween TweenPosition(this Transform transform, int axis, float end, float seconds) =>
        Tween.To(() => transform.Position[axis], value => transform.Position = With(transform.Position, axis, value), end, seconds).SetTarget(transform);

    /// <summary>Moves the object to a local position. If an interface element's parent changes its size, the start and the end move with the anchors.</summary>
    public static Tween TweenLocalPosition(this Transform transform, Vector3 end, float seconds) =>
        Tween.To(() => transform.AnchoredLocalPosition, value => transform.AnchoredLocalPosition = value, end - AnchorOf(transform), seconds).SetTarget(transform);

    /// <inheritdoc cref="TweenLocalPosition(Transform, Vector3, float)"/>
    public static Tween TweenLocalPosition(this Transform transform, int axis, float end, float seconds) =>
        Tween.To(
            () => transform.AnchoredLocalPosition[axis],
            value => transform.AnchoredLocalPosition = With(transform.AnchoredLocalPosition, axis, value),
            end - AnchorOf(transform)[axis],
            seconds).SetTarget(transform);

    public static Tween TweenAnchoredPosition(this RectTransform transform, Vector2 end, float seconds) =>
        Tween.To(() => transform.AnchoredPosition, value => transform.AnchoredPosition = value, end, seconds).SetTarget(transform);

    public static Tween TweenScale(this Transform transform, Vector3 end, float seconds) =>
        Tween.To(() => transform.LocalScale, value => transform.LocalScale = value, end, seconds).SetTarget(transform);

    public static Tween TweenScale(this Transform transform, float end, float seconds) => transform.TweenScale(new Vector3(end), seconds);

    public static Tween TweenScale(this Transform transform, int axis, float end, float seconds) =>
        Tween.To(() => transform.LocalScale[axis], value => transform.LocalScale = With(transform.LocalScale, axis, value), end, seconds).SetTarget(transform);

    /// <summary>Turns the object in world space, the shortest way.</summary>
    public static Tween TweenRotation(this Transform transform, Vector3 eulerAngles, float seconds) =>
        Tween.To(() => transform.Rotation, value => transform.Rotation = value, Rotations.FromEuler(eulerAngles), seconds).SetTarget(transform);

    public static Tween TweenLocalRotation(this Transform transform, Vector3 eulerAngles, float seconds) =>
        Tween.To(() => transform.LocalRotation, value => transform.LocalRotation = value, Rotations.FromEuler(eulerAngles), seconds).SetTarget(transform);

    /// <summary>Turns the object to face a point. If <paramref name="isUpright"/> is true, it turns only around the vertical axis.</summary>
    public static Tween TweenLookAt(this Transform transform, Vector3 point, float seconds, bool isUpright = false) =>
        new LookTween(transform, point, isUpright, seconds).SetTarget(transform);

    /// <summary>Moves the object through several points: on a smooth curve, or else on straight lines.</summary>
    public static PathTween TweenPath(this Transform transform, IReadOnlyList<Vector3> points, float seconds, bool isSmooth = true) =>
        new(transform, points, isSmooth, seconds);

    /// <param name="vibrations">Number of swings per second.</param>
    /// <param name="randomness">How much the direction of the swings varies at random, in degrees from 0 to 180.</param>
    /// <param name="fades">Whether the swings get weaker towards the end.</param>
    public static Tween ShakePosition(this Transform transform, float seconds, Vector3 strength, int vibrations = 10, float randomness = 90, bool fades = true) =>
        new ShakeTween((from, to) => transform.LocalPosition += to - from, seconds, strength, vibrations, randomness, fades).SetTarget(transform);

    /// <inheritdoc cref="ShakePosition"/>
    /// <param name="strength">Degrees around each axis.</param>
    public static Tween ShakeRotation(this Transform transform, float seconds, Vector3 strength, int vibrations = 10, float randomness = 90, bool fades = true) =>
        new ShakeTween(
            (from, to) => transform.LocalRotation = Quaternion.Normalize(
                transform.LocalRotation * Quaternion.Inverse(Rotations.FromEuler(from)) * Rotations.FromEuler(to)),
            seconds, strength, vibrations, randomness, fades).SetTarget(transform);

    /// <inheritdoc cref="ShakePosition"/>
    public static Tween ShakeScale(this Transform transform, float seconds, Vector3 strength, int vibrations = 10, float randomness = 90, bool fades = true) =>
        new ShakeTween((from, to) => transform.LocalScale += to - from, seconds, strength, vibrations, randomness, fades).SetTarget(transform);

    /// <summary>Returns the point in the parent from which an interface element's anchored position is measured; 0 for other objects.</summary>
    private static Vector3 AnchorOf(Transform transform) => transform.LocalPosition - transform.AnchoredLocalPosition;

    private static Vector3 With(Vector3 vector, int axis, float value)
    {
        vector[axis] = value;
        return vector;
    }
}
