using Vantor.UI.World;

namespace Vantor.Game.WorldMap;

/// <summary>Shows where the player's own home is while it is out of sight.</summary>
public sealed class WorldMapIndicatorMgr
{
    /// <summary>Screen points that stay free at each edge.</summary>
    private const float _border = 60;

    private WorldMapIndicator_Home? _homeIndicator;

    /// <param name="topBase">Where the arrow is drawn.</param>
    public void OnWorldMapEnter(SceneObject topBase)
    {
        if (_homeIndicator == null)
        {
            var skin = ABResourcesFolder.GetInstance().UI.World.Prefab.WorldIndicator_prefab;
            _homeIndicator = ResourcesManager.Instance.Instantiate(skin, topBase.Transform, false)!.AddComponent<WorldMapIndicator_Home>();
            _homeIndicator.Show(false);
        }
    }

    public void OnWorldMapExit()
    {
        EngineObject.Destroy(_homeIndicator == null ? null : _homeIndicator.Owner);
        _homeIndicator = null;
    }

    /// <summary>Every frame, when everything has moved.</summary>
    public void OnUpdate()
    {
        if (_homeIndicator == null || WorldMapSystem.Instance.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId()) is not { worldPos: var home })
        {
            return;
        }
        var seen = Camera.Main!.WorldToViewportPoint(home);
        var isOutOfScreen = seen.Z < 0 || seen.X is < 0 or > 1 || seen.Y is < 0 or > 1;
        if (isOutOfScreen)
        {
            var way = home - WorldMapCameraImpl.GetInstance().currentTargetPosition;
            var dir = Vector2.Normalize(new Vector2(way.X, way.Z));
            _homeIndicator.SetUIPos(UIMgr.instance.GetUIPositionByScreenPos(BoundaryMgr.singleton.CheckPos(AtEdge(dir))), dir);
        }
        _homeIndicator.Show(isOutOfScreen);
    }

    private static Vector2 AtEdge(Vector2 dir)
    {
        const float least = 0.001f;
        var room = (Screen.Size / 2) - new Vector2(_border);
        return (Screen.Size / 2) + (dir * MathF.Min(room.X / MathF.Max(MathF.Abs(dir.X), least), room.Y / MathF.Max(MathF.Abs(dir.Y), least)));
    }
}
