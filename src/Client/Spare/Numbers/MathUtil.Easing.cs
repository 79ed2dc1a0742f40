namespace Vantor;

/// <content>The part that eases from one value to another by an <see cref="EaseType"/>.</content>
public static partial class MathUtil
{
    /// <summary>The easing curves. The values min and max are only the limits of the range.</summary>
    public enum EaseType
    {
        min = 0,
        easeInQuad = 1,
        easeOutQuad = 2,
        easeInOutQuad = 3,
        easeInCubic = 4,
        easeOutCubic = 5,
        easeInOutCubic = 6,
        easeInQuart = 7,
        easeOutQuart = 8,
        easeInOutQuart = 9,
        easeInQuint = 10,
        easeOutQuint = 11,
        easeInOutQuint = 12,
        easeInSine = 13,
        easeOutSine = 14,
        easeInOutSine = 15,
        easeInExpo = 16,
        easeOutExpo = 17,
        easeInOutExpo = 18,
        easeInCirc = 19,
        easeOutCirc = 20,
        easeInOutCirc = 21,
        linear = 22,
        spring = 23,
        easeInBounce = 24,
        easeOutBounce = 25,
        easeInOutBounce = 26,
        easeInBack = 27,
        easeOutBack = 28,
        easeInOutBack = 29,
        easeInElastic = 30,
        easeOutElastic = 31,
        easeInOutElastic = 32,
        max = 33,
    }

    /// <summary>The engine's easing curve for each <see cref="EaseType"/>, matched by name; linear if the engine has none.</summary>
    private static readonly Ease[] _engineEases =
        [.. Enum.GetNames<EaseType>().Select(static name => Enum.TryParse<Ease>(name.Replace("ease", ""), out var ease) ? ease : Ease.Linear)];

    /// <summary>Returns the value between start and end that a curve has at a time. For an unknown curve, this is the end.</summary>
    /// <param name="value">The time, from 0 to 1.</param>
    public static float Curve(EaseType easeType, float start, float end, float value)
    {
        if (easeType is <= EaseType.min or >= EaseType.max)
        {
            Log.Error($"未知的类型:{easeType}"); // "Unknown type."
            return end;
        }
        return start + ((end - start) * Shape(easeType, value));
    }

    /// <summary>Interpolates between two angles in degrees, the short way round. The result may be outside the range 0 to 360.</summary>
    public static float clerp(float start, float end, float value) => (end - start) switch
    {
        < -180 => start + ((360 - start + end) * value),
        > 180 => start - ((360 - end + start) * value),
        var difference => start + (difference * value),
    };

    /// <summary>Returns how far a movement is at a time from 0 to 1. The start is 0, the end 1.</summary>
    private static float Shape(EaseType type, float t)
    {
        switch (type)
        {
            case EaseType.linear:
                return Math.Clamp(t, 0, 1);
            case EaseType.spring:
                t = Math.Clamp(t, 0, 1); // swings around the end value, less and less
                var swing = MathF.Sin(t * MathF.PI * (0.2f + (2.5f * t * t * t))) * MathF.Pow(1 - t, 2.2f);
                return (swing + t) * (1 + (1.2f * (1 - t)));

            // The engine's own Expo curves are slightly different.
            case EaseType.easeInExpo:
                return MathF.Pow(2, 10 * (t - 1));
            case EaseType.easeOutExpo:
                return 1 - MathF.Pow(2, -10 * t);
            case EaseType.easeInOutExpo:
                return t < 0.5f ? MathF.Pow(2, (20 * t) - 10) / 2 : 1 - (MathF.Pow(2, 10 - (20 * t)) / 2);

            // Each half is a complete easeInElastic curve. The engine's own curve swings more slowly.
            case EaseType.easeInOutElastic:
                return t < 0.5f ? Eases.At(Ease.InElastic, 2 * t) / 2 : 1 - (Eases.At(Ease.InElastic, 2 - (2 * t)) / 2);
            default:
                return Eases.At(_engineEases[(int)type], t);
        }
    }
}
