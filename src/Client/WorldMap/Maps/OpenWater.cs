namespace Vantor.Game.WorldMap;

/// <summary>
/// The decorations of the open sea: reefs, boats and clouds. They disappear near islands, so that no cloud hides an island. Decorations with the component
/// <see cref="Drifting"/> stay near the camera.
/// </summary>
[ForContent]
public sealed class OpenWater : Component
{
    private const double _updateIntervalSeconds = 0.4;

    /// <summary>Additional distance for a guild's territory, which is larger than an island.</summary>
    private const float _territoryMargin = 200;

    /// <summary>Distance from the middle of an island within which decorations disappear.</summary>
    public float Near = 230;

    /// <summary>How fast decorations grow and shrink, as a part of their full size per second.</summary>
    public float Quickness = 2.5f;

    /// <summary>The units near which decorations disappear: players' islands, monsters, NPCs and guilds' territories.</summary>
    private readonly List<UnitLogic> _units = [];

    /// <summary>The islands of beaten monsters, while they sink. Decorations keep away from them, too.</summary>
    private readonly List<UnitView> _sinkingIslands = [];

    /// <summary>Whether each decoration is visible, in the order of the hierarchy.</summary>
    private readonly List<bool> _isVisible = [];
    private double _nextUpdateTime;

    protected override void LateFrame()
    {
        if (Time.Now >= _nextUpdateTime)
        {
            _nextUpdateTime = Time.Now + _updateIntervalSeconds;
            UpdateVisibleDecorations();
        }
        for (var i = 0; i < _isVisible.Count; i++)
        {
            var decoration = Transform.Child(i);
            var scale = decoration.LocalScale.X;
            var targetScale = _isVisible[i] ? 1 : 0;
            if (scale != targetScale)
            {
                decoration.LocalScale = new Vector3(Math.Clamp(scale + (MathF.Sign(targetScale - scale) * Quickness * Time.Delta), 0, 1));
            }
        }
    }

    private void UpdateVisibleDecorations()
    {
        _units.Clear();
        _sinkingIslands.Clear();
        _isVisible.Clear();
        var map = WorldMapSystem.Instance.currentMap;
        if (map == null)
        {
            return;
        }
        foreach (var kind in (ReadOnlySpan<EUnitType>)[EUnitType.Npc, EUnitType.Monster, EUnitType.Home])
        {
            map.logic.homeLayerLogic.GetAllUnitLogics(kind, _units);
        }
        map.logic.guildLayerLogic.GetAllUnitLogics(EUnitType.Guild, _units);
        map.logic.homeLayerLogic.view.GetFrozenViews(_sinkingIslands); // islands are frozen while they sink
        var eye = Camera.Main!.Transform.Position;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            _isVisible.Add(IsFree(map.data, ProjectOntoWater(eye, Transform.Child(i).Position)) && !IsTooCloseToEarlier(i));
        }
    }

    /// <summary>Whether a decoration on the water is too close to a visible one before it in the hierarchy. Boats come last, so they disappear near reefs.</summary>
    private bool IsTooCloseToEarlier(int index)
    {
        const float minDistance = 150;
        const float maxFloatingHeight = 1;
        var position = Transform.Child(index).Position;
        for (var i = 0; i < index && position.Y < maxFloatingHeight; i++)
        {
            if (_isVisible[i] && Vector3.Distance(Transform.Child(i).Position, position) < minDistance)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Returns the point on the water that an object hides from the camera.</summary>
    private static Vector3 ProjectOntoWater(Vector3 eye, Vector3 point) => eye.Y <= point.Y ? point : eye + ((point - eye) * (eye.Y / (eye.Y - point.Y)));

    private bool IsFree(WorldMapData map, Vector3 position)
    {
        foreach (var unit in _units)
        {
            var middle = unit.view == null ? unit.data.worldPos : unit.view.Transform.Position;
            if (Vector3.Distance(middle, position) < Near + (unit.data.uType == EUnitType.Guild ? _territoryMargin : 0))
            {
                return false;
            }
        }
        foreach (var island in _sinkingIslands)
        {
            if (Vector3.Distance(island.Transform.Position, position) < Near)
            {
                return false;
            }
        }
        if (map.terrainLayerData.GetChunkDataUnClamped(map.terrainLayerData.GetChunkPosByWorldPos(position)) is TerrainChunkData chunk)
        {
            foreach (var land in chunk.obstacles)
            {
                if (Vector3.Distance(land.worldPos, position) < Near)
                {
                    return false;
                }
            }
        }
        return true;
    }
}
