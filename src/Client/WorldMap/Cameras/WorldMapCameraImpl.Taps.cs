using Vantor.UI.WorldMap;

namespace Vantor.Game.WorldMap;

/// <content>The part that finds the units under a tap.</content>
public sealed partial class WorldMapCameraImpl
{
    private const float _maxTapDistance = 50000;

    /// <summary>The render layers that can be tapped, as a bit mask: players' islands, monsters, territories, NPCs and outlined units.</summary>
    private const int _tappableLayers = 0x4F0000;

    private readonly List<UnitLogic> _allUnits = [];

    private void OnClicked(Vector3 screen, bool isDouble)
    {
        var ray = GetRay(screen);
        var tap = new GestureInfo { worldPos = GestureCamera.GetIntersectionPoint(ray) };
        CastUnitObject(ray, tap);
        Post(SysMessageTypes.SMT_WorldMap_Gesture_Event, (int)OpenSource.Click, tap);
    }

    /// <summary>
    /// Stores the first unit on the ray as the tapped unit. Adds the other units on the ray, and all units in the tapped unit's cell, to
    /// <see cref="GestureInfo.cellUnits"/>.
    /// </summary>
    private void CastUnitObject(Ray ray, GestureInfo tap)
    {
        var isFirst = true;
        foreach (var hit in Picking.RaycastAll(ray, _maxTapDistance, _tappableLayers))
        {
            if (FindTappedUnit(hit.Collider.Owner) is not var (unitType, id, buildingIndex, point))
            {
                continue;
            }
            if (isFirst)
            {
                isFirst = false;
                tap.unitType = unitType;
                tap.id = id;
                tap.extraId = buildingIndex;
                tap.worldPos = point;
                if (unitType != EUnitType.Guild) // a guild's territory covers many cells
                {
                    SearchCellUnits(tap);
                }
            }
            else if (!unitType.IsOwnIsland(id))
            {
                tap.cellUnits.Add((id, unitType));
            }
        }
    }

    /// <summary>Returns the unit that a scene object belongs to; null for none.</summary>
    private static (EUnitType Type, ulong Id, int BuildingIndex, Vector3 Position)? FindTappedUnit(SceneObject tapped)
    {
        if (tapped.GetComponentInParent<GuildBuildingView>() is var building && building != null)
        {
            return (EUnitType.Guild, building.guildId, building.indexId, building.Transform.Position);
        }
        return tapped.GetComponentInParent<UnitView>() is var unit && unit != null ? (unit.unitType, unit.id, 0, unit.Transform.Position) : null;
    }

    /// <summary>Adds all units in the tapped unit's cell to <see cref="GestureInfo.cellUnits"/>, except the player's own island.</summary>
    private void SearchCellUnits(GestureInfo tap)
    {
        var cell = _map!.GetCellPosByClientWorldPos(tap.worldPos);
        _allUnits.Clear();
        foreach (var kind in (ReadOnlySpan<EUnitType>)[EUnitType.Npc, EUnitType.Monster, EUnitType.Home])
        {
            _map.logic.homeLayerLogic.GetAllUnitLogics(kind, _allUnits);
        }
        foreach (var unit in _allUnits)
        {
            if (unit.data.cellPos == cell && !unit.data.uType.IsOwnIsland(unit.data.id))
            {
                tap.cellUnits.Add((unit.data.id, unit.data.uType));
            }
        }
    }
}
