using Vantor.Render;

namespace Vantor.Battle.Animations;

/// <summary>How movements of a battle speed up and slow down, drawn by hand.</summary>
public sealed class TweenCurveLibrary
{
    private static readonly AssetInfo _asset = new("game_effect_tweenanim.vantor_ab", "TweenCurveLibrary.asset");

    private readonly Dictionary<(string, string), Curve> _curves = [];

    /// <summary>By group and name: keys of time, value, and steepness before and after.</summary>
    public Dictionary<string, Dictionary<string, float[][]>> Groups { get; set; } = [];

    public static TweenCurveLibrary? Load() => SettingsAsset.Load<TweenCurveLibrary>(_asset);

    /// <summary>Null when there is none of these names.</summary>
    public Curve? GetCurve(string? group, string? name)
    {
        if (group == null || name == null || Groups.GetValueOrDefault(group)?.GetValueOrDefault(name) is not { } keys)
        {
            return null;
        }
        if (!_curves.TryGetValue((group, name), out var curve))
        {
            _curves.Add((group, name), curve = new Curve([.. keys.Select(static key => new CurveKey(key[0], key[1], key[2], key[3]))]));
        }
        return curve;
    }
}
