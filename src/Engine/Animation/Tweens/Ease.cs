namespace Vantor.Engine;

/// <summary>
/// How a change speeds up and slows down over time: "In" starts slowly, "Out" ends slowly, "InOut" does both. Tables and assets
/// store the numbers.
/// </summary>
public enum Ease
{
    /// <summary>Has the same effect as <see cref="OutQuad"/>.</summary>
    Unset,
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,

    /// <summary>Swings to the end and back twice, then to the end.</summary>
    Flash,

    /// <summary>Like <see cref="Flash"/>, but the first swings are weak.</summary>
    InFlash,

    /// <summary>Like <see cref="Flash"/>, but the last swings are weak.</summary>
    OutFlash,

    /// <summary>Like <see cref="Flash"/>, but the first swings are a little weaker.</summary>
    InOutFlash,
}
