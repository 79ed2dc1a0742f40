namespace Vantor.Game.WorldMap;

/// <summary>
/// Changes the fog and the river of a map with the position of the player's island. Six places of the map have their own values. All heights are
/// multiplied by the map's scale. No map has this component yet.
/// </summary>
public sealed class MultyiPlayerDynamicEnv : Component
{
    private static readonly PropertyId _fogColor = "_FogColor";
    private static readonly PropertyId _fogHigh = "_FogHigh";
    private static readonly PropertyId _fogSmooth = "_FogSmooth";
    private static readonly PropertyId _riverView = "_RiverView";

    /// <summary>Colour of the fog outside of the six places.</summary>
    public Color ColorBase = Color.White;

    /// <summary>Height up to which the fog is dense outside of the six places.</summary>
    public float FogHightValueBase = 35;

    /// <summary>Height of the layer above the dense fog, in which the fog becomes thinner.</summary>
    public float FogLerpValBase = 40;

    /// <summary>Value of <c>_RiverView</c> in the river's material. Has no visible effect, since no shader reads this value at present.</summary>
    public float RiverViewBase = 0.5f;

    // Positions of the six places in the scene, and their values in the same order.
    public Vector3[] Places = [new(4163, 0, 1518), new(3391, 0, 5731), new(4794, 0, 9940), new(7959, 0, 3479), new(11723, 0, 12166), new(8858, 0, 9408)];
    public Color[] Colors = [Color.White, Color.White, Color.White, Color.White, Color.White, Color.White];
    public float[] FogHightValues = [35, 35, 35, 35, 35, 35];
    public float[] FogLerpVals = [40, 40, 40, 40, 40, 40];
    public float[] RiverViews = [0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f];

    /// <summary>Distance from a place at which its values have faded to the base values; multiplied by the map's scale.</summary>
    public float radius = 20;

    /// <summary>The model of the river; null if the map has none.</summary>
    public SceneObject? River;

    private EnvironmentValues _lastValues;

    /// <summary>The object whose position counts; null for the origin of the scene.</summary>
    public Transform? Player { get; set; }

    protected override void Frame() => SetDynamicMt(DistanseCount()); // sets the values for the current position

    /// <summary>Returns the values for the current position, depending on the distance to the nearest place.</summary>
    private EnvironmentValues DistanseCount()
    {
        var position = Player == null ? default : Player.Position;
        var nearest = 0;
        for (var i = 1; i < Places.Length; i++)
        {
            nearest = Vector3.Distance(position, Places[i]) < Vector3.Distance(position, Places[nearest]) ? i : nearest;
        }
        var scaleVelue = Transform.WorldScale.X; // the map's scale
        // 0 at the place, 1 where its values no longer apply.
        var away = Math.Clamp(Vector3.Distance(position, Places[nearest]) / (radius * scaleVelue), 0, 1);
        return new EnvironmentValues(
            Color.Lerp(Colors[nearest], ColorBase, away),
            float.Lerp(FogHightValues[nearest], FogHightValueBase, away) * scaleVelue,
            float.Lerp(FogLerpVals[nearest], FogLerpValBase, away) * scaleVelue,
            float.Lerp(RiverViews[nearest], RiverViewBase, away));
    }

    /// <summary>Sets the values. Does nothing if they haven't changed, because all renderers would update their shader values.</summary>
    private void SetDynamicMt(EnvironmentValues values)
    {
        if (values == _lastValues)
        {
            return;
        }
        _lastValues = values;
        Shader.Globals.SetColor(_fogColor, values.nowColor);
        Shader.Globals.SetFloat(_fogHigh, values.nowFogH);
        Shader.Globals.SetFloat(_fogSmooth, values.nowFogLerp);
        if (River != null && River.GetComponent<MeshRenderer>() is var river && river != null)
        {
            river.Material!.SetFloat(_riverView, values.nowRiverView);
        }
    }

    private readonly record struct EnvironmentValues(Color nowColor, float nowFogH, float nowFogLerp, float nowRiverView);
}
