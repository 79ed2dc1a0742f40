namespace Vantor.Battle.Animations;

/// <summary>Curves by group and name.</summary>
public sealed class TweenCurveLibrary
{
    public static TweenCurveLibrary? Load() => null;
}
