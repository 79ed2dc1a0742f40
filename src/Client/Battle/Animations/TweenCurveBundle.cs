namespace Vantor.Battle.Animations;

/// <summary>The asset bundle with the movement curves of battles.</summary>
public static class TweenCurveBundle
{
    public const string BundleName = "game_effect_tweenanim.vantor_ab";

    public static readonly AssetInfo tweenCurveLib = new(BundleName, "TweenCurveLibrary.asset");
}
