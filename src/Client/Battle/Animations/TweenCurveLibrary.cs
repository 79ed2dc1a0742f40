using Vantor.Render;

namespace Vantor.Battle.Animations;

/// <summary>Hand-drawn curves by which movements in a battle speed up and slow down.</summary>
public sealed class TweenCurveLibrary
{
    public Dictionary<string, TweenCurveList> Groups { get; set; } = [];

    public static TweenCurveLibrary? Load() => SettingsAsset.Load<TweenCurveLibrary>(TweenCurveBundle.tweenCurveLib);

    /// <summary>Returns a group of curves, or null if there is none of this name.</summary>
    public TweenCurveList? GetCurveGroup(string? group) => group == null ? null : Groups.GetValueOrDefault(group);

    /// <summary>Returns a curve from a group, or null if there is none of this name.</summary>
    public Curve? GetCurve(string? group, string? name) => GetCurveGroup(group)?.GetCurve(name);

    /// <summary>A group of curves, by name. Each curve is a list of keys: time, value, and slope before and after.</summary>
    public sealed class TweenCurveList : Dictionary<string, float[][]>
    {
        private readonly Dictionary<string, Curve> _curves = [];

        public Curve? GetCurve(string? name)
        {
            if (name == null || !TryGetValue(name, out var keys))
            {
                return null;
            }
            if (!_curves.TryGetValue(name, out var curve))
            {
                _curves.Add(name, curve = new Curve([.. keys.Select(static key => new CurveKey(key[0], key[1], key[2], key[3]))]));
            }
            return curve;
        }
    }
}
