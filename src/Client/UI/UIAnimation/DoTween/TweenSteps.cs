using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation.DoTween;

/// <summary>The steps of tween animations, by type. A step returns null if it changes the object at once, or if it can't run.</summary>
internal static class TweenSteps
{
    /// <summary>The type of a pause. It has no method here, because the sequence itself waits.</summary>
    public const int Interval = 4;

    /// <param name="info">The step's row in the table. Each type of step uses its numbers p1 to p4 in its own way.</param>
    /// <param name="args">Numbers from the code that plays the animation. A step takes those that it needs.</param>
    public delegate Tween? Step(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args);

    /// <summary>The steps by their type in the table, each with a Chinese name for developers.</summary>
    public static readonly Dictionary<int, (string Name, Step Play)> UIAnimationList = new()
    {
        [1] = ("X位移_参数", Animation_Move_X_Param),
        [2] = ("淡入淡出", Animation_CanvasGroup_Fade),
        [3] = ("位移", Animation_Move),
        [5] = ("设置位置", Animation_SetLocalPosition),
        [6] = ("缩放", Animation_Scale),
        [7] = ("设置缩放", Animation_SetScale),
        [8] = ("旋转", Animation_Rotate),
        [9] = ("设置角度", Animation_SetRotation),
        [10] = ("位移到绝对位置", Animation_Move_Absolutely),
        [11] = ("缩放X", Animation_ScaleX),
        [12] = ("缩放Y", Animation_ScaleY),
        [13] = ("设置Alpha", Animation_SetAlpha),
    };

    /// <summary>Returns the name of a step for tools and for the log.</summary>
    public static string GetAnimationName(int type) => UIAnimationList[type].Name;

    /// <summary>Moves the object to an x coordinate that the caller gives as an argument.</summary>
    private static Tween? Animation_Move_X_Param(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args) =>
        args.TryDequeue(out var x) ? target.Transform.TweenLocalPosition(axis: 0, x, info.time).SetEase(Ease(info.p1)) : null;

    private static Tween Animation_CanvasGroup_Fade(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args)
    {
        var group = target.GetOrAddComponent<CanvasGroup_Animation>();
        group.alpha = info.p1;
        return Tween.To(() => group.alpha, alpha => group.alpha = alpha, info.p2, info.time).SetTarget(group);
    }

    private static Tween Animation_Move(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args) =>
        target.Transform.TweenLocalPosition(target.Transform.LocalPosition + Vector(info), info.time).SetEase(Ease(info.p4));

    private static Tween? Animation_SetLocalPosition(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args)
    {
        var isAbsolute = info.p4 != 0;
        target.Transform.LocalPosition = isAbsolute ? Vector(info) : target.Transform.LocalPosition + Vector(info);
        return null;
    }

    private static Tween Animation_Scale(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args) =>
        target.Transform.TweenScale(info.p1, info.time).SetEase(Ease(info.p2));

    private static Tween? Animation_SetScale(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args)
    {
        target.Transform.LocalScale = Vector(info);
        return null;
    }

    private static Tween Animation_Rotate(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args) =>
        target.Transform.TweenRotation(Vector(info), info.time).SetEase(Ease(info.p4));

    private static Tween? Animation_SetRotation(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args)
    {
        target.Transform.LocalEulerAngles = Vector(info);
        return null;
    }

    /// <summary>Moves the object to an absolute position. If the time is negative, it is a speed in units per second.</summary>
    private static Tween Animation_Move_Absolutely(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args)
    {
        var end = Vector(info);
        var distance = end - target.Transform.LocalPosition;
        var seconds = info.time < 0 ? new Vector2(distance.X, distance.Y).Length() / -info.time : info.time;
        return target.Transform.TweenLocalPosition(end, seconds).SetEase(Ease(info.p4));
    }

    private static Tween Animation_ScaleX(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args) =>
        target.Transform.TweenScale(axis: 0, info.p1, info.time).SetEase(Ease(info.p2));

    private static Tween Animation_ScaleY(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args) =>
        target.Transform.TweenScale(axis: 1, info.p1, info.time).SetEase(Ease(info.p2));

    private static Tween? Animation_SetAlpha(SceneObject target, UIAnimationInfo_DoTween info, Queue<float> args)
    {
        target.GetOrAddComponent<CanvasGroup>().Alpha = info.p1;
        return null;
    }

    private static Vector3 Vector(UIAnimationInfo_DoTween info) => new(info.p1, info.p2, info.p3);

    private static Ease Ease(float number) => (Ease)(int)number;
}
