namespace Vantor.Game.WorldMap;

/// <summary>
/// Changes the fog and the river of a map with the position of the player's island. Six places of the map have their own values. All heights are
/// multiplied by the map's scale. No map has this component yet.
/// </summary>
[ForContent]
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

    // The positions of the six places in the scene, and their values.
    public Vector3 Apoz = new(4163, 0, 1518);
    public Vector3 Bpoz = new(3391, 0, 5731);
    public Vector3 Cpoz = new(4794, 0, 9940);
    public Vector3 Dpoz = new(7959, 0, 3479);
    public Vector3 Epoz = new(11723, 0, 12166);
    public Vector3 Fpoz = new(8858, 0, 9408);
    public Color ColorA = Color.White, ColorB = Color.White, ColorC = Color.White, ColorD = Color.White, ColorE = Color.White, ColorF = Color.White;
    public float FogHightValueA = 35, FogHightValueB = 35, FogHightValueC = 35, FogHightValueD = 35, FogHightValueE = 35, FogHightValueF = 35;
    public float FogLerpValA = 40, FogLerpValB = 40, FogLerpValC = 40, FogLerpValD = 40, FogLerpValE = 40, FogLerpValF = 40;
    public float RiverViewA = 0.5f, RiverViewB = 0.5f, RiverViewC = 0.5f, RiverViewD = 0.5f, RiverViewE = 0.5f, RiverViewF = 0.5f;

    /// <summary>Distance from a place at which its values have faded to the base values; multiplied by the map's scale.</summary>
    public float radius = 20;

    /// <summary>The model of the river: by default, the map's part with the name "River". Null if the map has none.</summary>
    public SceneObject? River;

    private (Vector3 Position, EnvironmentValues Values)[] _places = [];
    private EnvironmentValues _lastValues;

    /// <summary>The object whose position counts; null for the origin of the scene.</summary>
    public Transform? Player { get; set; }

    protected override void Started()
    {
        if (River == null && Transform.Find("River") is var river && river != null)
        {
            River = river.Owner;
        }
        _places =
        [
            (Apoz, new(ColorA, FogHightValueA, FogLerpValA, RiverViewA)),
            (Bpoz, new(ColorB, FogHightValueB, FogLerpValB, RiverViewB)),
            (Cpoz, new(ColorC, FogHightValueC, FogLerpValC, RiverViewC)),
            (Dpoz, new(ColorD, FogHightValueD, FogLerpValD, RiverViewD)),
            (Epoz, new(ColorE, FogHightValueE, FogLerpValE, RiverViewE)),
            (Fpoz, new(ColorF, FogHightValueF, FogLerpValF, RiverViewF)),
        ];
    }

    protected override void Frame() => SetDynamicMt(DistanseCount()); // sets the values for the current position

    /// <summary>Returns the values for the current position, depending on the distance to the nearest place.</summary>
    private EnvironmentValues DistanseCount()
    {
        var position = Player == null ? default : Player.Position;
        var nearest = _places[0];
        foreach (var place in _places)
        {
            nearest = Vector3.Distance(position, place.Position) < Vector3.Distance(position, nearest.Position) ? place : nearest;
        }
        var scaleVelue = Transform.WorldScale.X; // the map's scale
        // 0 at the place, 1 where its values no longer apply.
        var away = Math.Clamp(Vector3.Distance(position, nearest.Position) / (radius * scaleVelue), 0, 1);
        return new EnvironmentValues(
            Color.Lerp(nearest.Values.nowColor, ColorBase, away),
            float.Lerp(nearest.Values.nowFogH, FogHightValueBase, away) * scaleVelue,
            float.Lerp(nearest.Values.nowFogLerp, FogLerpValBase, away) * scaleVelue,
            float.Lerp(nearest.Values.nowRiverView, RiverViewBase, away));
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
