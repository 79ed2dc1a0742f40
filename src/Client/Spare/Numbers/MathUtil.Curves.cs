namespace Vantor;

/// <content>The part with one method for each easing curve, which can be stored as an <see cref="EasingFunction"/>. The last argument is the time.</content>
public static partial class MathUtil
{
    /// <summary>Returns the number that a curve has reached on its way from start to end.</summary>
    /// <param name="Value">The time, from 0 at the start to 1 at the end.</param>
    public delegate float EasingFunction(float start, float end, float Value);

    public static float easeInQuad(float start, float end, float value) => Curve(EaseType.easeInQuad, start, end, value);

    public static float easeOutQuad(float start, float end, float value) => Curve(EaseType.easeOutQuad, start, end, value);

    public static float easeInOutQuad(float start, float end, float value) => Curve(EaseType.easeInOutQuad, start, end, value);

    public static float easeInCubic(float start, float end, float value) => Curve(EaseType.easeInCubic, start, end, value);

    public static float easeOutCubic(float start, float end, float value) => Curve(EaseType.easeOutCubic, start, end, value);

    public static float easeInOutCubic(float start, float end, float value) => Curve(EaseType.easeInOutCubic, start, end, value);

    public static float easeInQuart(float start, float end, float value) => Curve(EaseType.easeInQuart, start, end, value);

    public static float easeOutQuart(float start, float end, float value) => Curve(EaseType.easeOutQuart, start, end, value);

    public static float easeInOutQuart(float start, float end, float value) => Curve(EaseType.easeInOutQuart, start, end, value);

    public static float easeInQuint(float start, float end, float value) => Curve(EaseType.easeInQuint, start, end, value);

    public static float easeOutQuint(float start, float end, float value) => Curve(EaseType.easeOutQuint, start, end, value);

    public static float easeInOutQuint(float start, float end, float value) => Curve(EaseType.easeInOutQuint, start, end, value);

    public static float easeInSine(float start, float end, float value) => Curve(EaseType.easeInSine, start, end, value);

    public static float easeOutSine(float start, float end, float value) => Curve(EaseType.easeOutSine, start, end, value);

    public static float easeInOutSine(float start, float end, float value) => Curve(EaseType.easeInOutSine, start, end, value);

    public static float easeInExpo(float start, float end, float value) => Curve(EaseType.easeInExpo, start, end, value);

    public static float easeOutExpo(float start, float end, float value) => Curve(EaseType.easeOutExpo, start, end, value);

    public static float easeInOutExpo(float start, float end, float value) => Curve(EaseType.easeInOutExpo, start, end, value);

    public static float easeInCirc(float start, float end, float value) => Curve(EaseType.easeInCirc, start, end, value);

    public static float easeOutCirc(float start, float end, float value) => Curve(EaseType.easeOutCirc, start, end, value);

    public static float easeInOutCirc(float start, float end, float value) => Curve(EaseType.easeInOutCirc, start, end, value);

    public static float linear(float start, float end, float value) => Curve(EaseType.linear, start, end, value);

    public static float spring(float start, float end, float value) => Curve(EaseType.spring, start, end, value);

    public static float easeInBounce(float start, float end, float value) => Curve(EaseType.easeInBounce, start, end, value);

    public static float easeOutBounce(float start, float end, float value) => Curve(EaseType.easeOutBounce, start, end, value);

    public static float easeInOutBounce(float start, float end, float value) => Curve(EaseType.easeInOutBounce, start, end, value);

    public static float easeInBack(float start, float end, float value) => Curve(EaseType.easeInBack, start, end, value);

    public static float easeOutBack(float start, float end, float value) => Curve(EaseType.easeOutBack, start, end, value);

    public static float easeInOutBack(float start, float end, float value) => Curve(EaseType.easeInOutBack, start, end, value);

    public static float easeInElastic(float start, float end, float value) => Curve(EaseType.easeInElastic, start, end, value);

    public static float easeOutElastic(float start, float end, float value) => Curve(EaseType.easeOutElastic, start, end, value);

    public static float easeInOutElastic(float start, float end, float value) => Curve(EaseType.easeInOutElastic, start, end, value);
}
