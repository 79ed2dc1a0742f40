using Vantor.Game.WorldMap;

namespace Vantor.UI.WorldMap;

/// <summary>The ring of light around the selected unit. The ring disappears together with the unit.</summary>
public sealed class ChosenRing
{
    /// <summary>Scale of the ring for an island that is one cell wide.</summary>
    private const float _scale = 30;

    /// <summary>Height of the ring, just above the shallows around islands.</summary>
    private const float _height = 2;

    private SceneObject? _ring;

    /// <summary>Shows the ring around a unit. Call this again to move the ring to where the unit's island is now.</summary>
    /// <param name="unit">Null to hide the ring.</param>
    public void Show(UnitView? unit)
    {
        if (unit == null || _ring == null || _ring.Transform.Parent != unit.Transform)
        {
            EngineObject.Destroy(_ring);
            _ring = unit == null ? null : CreateRing(unit);
        }
        if (_ring != null)
        {
            _ring.Transform.Position = unit!.GetCenterPoint() + new Vector3(0, _height, 0);
        }
    }

    private static SceneObject CreateRing(UnitView unit)
    {
        var ring = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().islands.ChosenRing_prefab, unit.Transform)!;
        ring.Transform.LocalScale = new Vector3(_scale * GetIslandWidth(unit.unitType));
        return ring;
    }

    /// <summary>Returns the width of a unit's island, in cells.</summary>
    private static float GetIslandWidth(EUnitType type) => type switch
    {
        EUnitType.Home => 1.3f,
        EUnitType.LordMonster => 2.3f,
        _ when type.isTargetType(EUnitType.Npc) => 1.5f,
        _ => 1.1f,
    };
}
