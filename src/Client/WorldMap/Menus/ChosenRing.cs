using Vantor.Game.WorldMap;

namespace Vantor.UI.WorldMap;

/// <summary>A ring of light on the water around whoever was tapped. It ends with his island.</summary>
public sealed class ChosenRing
{
    /// <summary>For an island one cell wide.</summary>
    private const float _scale = 30;

    /// <summary>Above the shallows.</summary>
    private const float _height = 2;

    private SceneObject? _ring;

    /// <summary>Asked again, it moves to where his island is now.</summary>
    /// <param name="unit">Null for nobody.</param>
    public void Show(UnitView? unit)
    {
        var isWanted = unit != null && unit.unitType != EUnitType.Guild;
        if (!isWanted || _ring == null || _ring.Transform.Parent != unit!.Transform)
        {
            EngineObject.Destroy(_ring);
            _ring = isWanted ? Make(unit!) : null;
        }
        if (_ring != null)
        {
            _ring.Transform.Position = unit!.GetCenterPoint() + new Vector3(0, _height, 0);
        }
    }

    private static SceneObject Make(UnitView unit)
    {
        var ring = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().islands.ChosenRing_prefab, unit.Transform, false)!;
        ring.Transform.LocalScale = new Vector3(_scale * BreadthOf(unit.unitType));
        return ring;
    }

    /// <summary>How wide an island is, in cells.</summary>
    private static float BreadthOf(EUnitType type) => type switch
    {
        EUnitType.Home => 1.3f,
        EUnitType.LordMonster => 2.3f,
        _ when type.isTargetType(EUnitType.Npc) => 1.5f,
        _ => 1.1f,
    };
}
