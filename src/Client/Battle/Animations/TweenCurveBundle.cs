namespace Vantor.Battle.Animations;

/// <summary>Where the curves of battles are kept.</summary>
public static class TweenCurveBundle
{
    public const string BundleName = "game_effect_tweenanim.vantor_ab";

    public static readonly AssetInfo tweenCurveLib = new(BundleName, "TweenCurveLibrary.asset");
}
