namespace Vantor.Engine;

/// <summary>Calculates the easing curves of <see cref="Ease"/>.</summary>
public static class Eases
{
    /// <summary>Makes the "Back" curves go about 10 % beyond the start or the end.</summary>
    private const float _overshoot = 1.70158f;

    /// <summary>Returns the progress of a change at a time from 0 to 1. Unset and unknown curves slow down towards the end.</summary>
    public static float At(Ease ease, float time)
    {
        switch (ease)
        {
            case Ease.Linear:
                return time;
            case >= Ease.Flash and <= Ease.InOutFlash:
                return Flash(ease, time);
            case < Ease.InSine or > Ease.InOutFlash:
                ease = Ease.OutQuad;
                break;
        }
        // The enum has three members for each curve: In, Out and InOut. Out is In reversed; InOut is half of each.
        var inEase = Ease.InSine + (((ease - Ease.InSine) / 3) * 3);
        return (ease - inEase) switch
        {
            0 => In(inEase, time, isHalf: false),
            1 => 1 - In(inEase, 1 - time, isHalf: false),
            _ when time < 0.5f => In(inEase, 2 * time, isHalf: true) / 2,
            _ => 1 - (In(inEase, 2 - (2 * time), isHalf: true) / 2),
        };
    }

    /// <summary>Returns the progress of an "In" curve.</summary>
    /// <param name="isHalf">Whether it is used for a half of an "InOut" curve, which needs larger swings.</param>
    private static float In(Ease inEase, float t, bool isHalf)
    {
        switch (inEase)
        {
            case Ease.InSine:
                return 1 - MathF.Cos(t * MathF.PI / 2);
            case Ease.InQuad:
                return t * t;
            case Ease.InCubic:
                return t * t * t;
            case Ease.InQuart:
                return t * t * t * t;
            case Ease.InQuint:
                return t * t * t * t * t;
            case Ease.InExpo:
                return t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));
            case Ease.InCirc:
                return 1 - MathF.Sqrt(Math.Max(1 - (t * t), 0));
            case Ease.InElastic:
                var period = isHalf ? 0.45f : 0.3f;
                return t is 0 or 1 ? t
                    : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - (period / 4)) * 2 * MathF.PI / period);
            case Ease.InBack:
                var back = isHalf ? _overshoot * 1.525f : _overshoot;
                return t * t * (((back + 1) * t) - back);
            default:
                return 1 - Bounce(1 - t);
        }
    }

    /// <summary>Reaches the end, and bounces off it three times, each time less.</summary>
    private static float Bounce(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => (7.5625f * (t - (1.5f / 2.75f)) * (t - (1.5f / 2.75f))) + 0.75f,
        < 2.5f / 2.75f => (7.5625f * (t - (2.25f / 2.75f)) * (t - (2.25f / 2.75f))) + 0.9375f,
        _ => (7.5625f * (t - (2.625f / 2.75f)) * (t - (2.625f / 2.75f))) + 0.984375f,
    };

    /// <summary>Swings to the end and back twice, then to the end. InFlash and InOutFlash weaken the first swings, OutFlash the last ones.</summary>
    private static float Flash(Ease ease, float t)
    {
        var swing = t * 5;
        var height = swing % 2 <= 1 ? swing % 2 : 2 - (swing % 2);
        return t >= 1 ? 1 : ease switch
        {
            Ease.InFlash => height * t,
            Ease.OutFlash => t + ((height - t) * (1 - t)),
            Ease.InOutFlash => height * MathF.Sin(t * MathF.PI / 2),
            _ => height,
        };
    }
}
