namespace Vantor.Game.WorldMap;

/// <summary>Reefs and boats between the islands. A few are enough for the whole sea (<see cref="Drifting"/>), and wherever an island comes near, they aren't there.</summary>
public sealed class OpenWater : Component
{
    private const double _interval = 0.4;

    /// <summary>From the middle of an island, and of a guild's territory.</summary>
    private const float _near = 230;
    private const float _territory = 430;

    private readonly List<UnitLogic> _islands = [];
    private readonly List<bool> _isFree = [];
    private double _nextLook;

    protected override void LateFrame()
    {
        const float quickness = 2.5f;
        if (Time.Now >= _nextLook)
        {
            _nextLook = Time.Now + _interval;
            Look();
        }
        for (var i = 0; i < _isFree.Count; i++)
        {
            var thing = Transform.Child(i);
            var size = thing.LocalScale.X;
            var wanted = _isFree[i] ? 1 : 0;
            if (size != wanted)
            {
                thing.LocalScale = new Vector3(Math.Clamp(size + (MathF.Sign(wanted - size) * quickness * Time.Delta), 0, 1));
            }
        }
    }

    private void Look()
    {
        _islands.Clear();
        _isFree.Clear();
        var map = WorldMapSystem.Instance.currentMap;
        if (map == null)
        {
            return;
        }
        foreach (var kind in (ReadOnlySpan<EUnitType>)[EUnitType.Npc, EUnitType.Monster, EUnitType.Home])
        {
            map.logic.homeLayerLogic.GetAllUnitLogics(kind, _islands);
        }
        map.logic.guildLayerLogic.GetAllUnitLogics(EUnitType.Guild, _islands);
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            _isFree.Add(IsFree(map.data, Transform.Child(i).Position));
        }
    }

    private bool IsFree(WorldMapData map, Vector3 place)
    {
        foreach (var island in _islands)
        {
            var middle = island.view == null ? island.data.worldPos : island.view.Transform.Position;
            if (Vector3.Distance(middle, place) < (island.data.uType == EUnitType.Guild ? _territory : _near))
            {
                return false;
            }
        }
        if (map.terrainLayerData.GetChunkDataUnClamped(map.terrainLayerData.GetChunkPosByWorldPos(place)) is TerrainChunkData chunk)
        {
            foreach (var land in chunk.obstacles)
            {
                if (Vector3.Distance(land.worldPos, place) < _near)
                {
                    return false;
                }
            }
        }
        return true;
    }
}
