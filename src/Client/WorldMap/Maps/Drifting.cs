namespace Vantor.Game.WorldMap;

/// <summary>
/// Something that the wind carries across the map, a cloud or a gull. Out of sight on one side of the picture it comes back on
/// the other, so that a few are enough for the whole world.
/// </summary>
public sealed class Drifting : Component
{
    /// <summary>Units a second.</summary>
    public Vector2 Wind = new(-14, -9);

    /// <summary>Wider than the picture by what drifts, on both sides.</summary>
    public Vector2 Area = new(4600, 4200);

    private Vector3 _start;

    protected override void Started() => _start = Transform.Position;

    protected override void LateFrame()
    {
        var middle = WorldMapCameraImpl.GetInstance().currentTargetPosition;
        var way = Wind * (float)Time.Now;
        Transform.Position = new Vector3(Near(_start.X + way.X, middle.X, Area.X), _start.Y, Near(_start.Z + way.Y, middle.Z, Area.Y));
    }

    private static float Near(float place, float middle, float size) => place - (size * MathF.Round((place - middle) / size));
}
