namespace Vantor.Game.WorldMap;

/// <summary>Shows where the player's own home is while it is out of sight.</summary>
public sealed class WorldMapIndicatorMgr
{
    /// <summary>What the main screen's bars leave free, from the middle of the interface: to the left and below, to the right and above.</summary>
    private static readonly Vector2 _low = new(320, 200);
    private static readonly Vector2 _high = new(430, 260);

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
            var room = new Vector2(dir.X < 0 ? _low.X : _high.X, dir.Y < 0 ? _low.Y : _high.Y);
            _homeIndicator.SetUIPos(dir * MathF.Min(room.X / MathF.Max(MathF.Abs(dir.X), 0.01f), room.Y / MathF.Max(MathF.Abs(dir.Y), 0.01f)), dir);
        }
        _homeIndicator.Show(isOutOfScreen);
    }
}
