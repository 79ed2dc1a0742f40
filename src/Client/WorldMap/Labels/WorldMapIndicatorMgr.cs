using Vantor.UI.World;

namespace Vantor.Game.WorldMap;

/// <summary>Shows an arrow to the player's own island while the island is outside the screen.</summary>
public sealed class WorldMapIndicatorMgr
{
    /// <summary>Distance of the arrow from the edges of the screen, in screen points.</summary>
    private const float _border = 60;

    private WorldMapIndicator_Home? _homeIndicator;

    /// <param name="topBase">Parent object of the arrow.</param>
    public void OnWorldMapEnter(SceneObject topBase)
    {
        if (_homeIndicator == null)
        {
            var skin = ABResourcesFolder.GetInstance().UI.World.Prefab.WorldIndicator_prefab;
            _homeIndicator = ResourcesManager.Instance.Instantiate(skin, topBase.Transform)!.AddComponent<WorldMapIndicator_Home>();
            _homeIndicator.Show(false);
        }
    }

    public void OnWorldMapExit()
    {
        EngineObject.Destroy(_homeIndicator == null ? null : _homeIndicator.Owner);
        _homeIndicator = null;
    }

    /// <summary>Updates the arrow. To be called every frame, after units and camera have moved.</summary>
    public void OnUpdate()
    {
        if (_homeIndicator == null || WorldMapSystem.Instance.GetUnitData(EUnitType.Home, PlayerSys.OwnId) is not { worldPos: var home })
        {
            return;
        }
        var isOutOfScreen = EdgeSign.GetScreenPos(home, _border, out var screenPos, out var dir);
        if (isOutOfScreen)
        {
            _homeIndicator.SetUIPos(UIMgr.instance.GetUIPositionByScreenPos(BoundaryMgr.singleton.CheckPos(screenPos)), dir);
        }
        _homeIndicator.Show(isOutOfScreen);
    }
}
