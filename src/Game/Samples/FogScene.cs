using System.Collections;
using Vantor.Controller.Scene;
using Vantor.Engine;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Samples;

/// <summary>Shows the world map under fog, which disappears around the player's island. The game itself has no fog yet.</summary>
internal sealed class FogScene : WorldMapScene
{
    public const string SceneName = "fog";

    private const float _speed = 160;

    /// <summary>The player's island; null until the map is shown.</summary>
    private HomeData? _playerIsland;

    public static void Build() => Open<FogScene>();

    protected override IEnumerator Show(MainMap map, HomeData playerIsland)
    {
        map.logic.fogOfWarLogic = new FogOfWarLogic(map.logic);
        SceneController.singleton.SetViewStatus(E_ViewStatus.WORLD);
        yield return map.CreateBG();
        map.Enter();
        _playerIsland = playerIsland;
    }

    protected override void Frame()
    {
        if (_playerIsland != null)
        {
            _playerIsland.worldPos += new Vector3(1, 0, 0.4f) * (_speed * Time.Delta);
            var map = MainMapSys.GetInstance().map!;
            (_playerIsland.role.posX, _playerIsland.role.posY) = map.GetServerWorldPosByClientWorldPos(_playerIsland.worldPos);
            map.LocatePosByClientPos(_playerIsland.worldPos);
            map.logic.terrainLayerLogic.view.UpdateClouds();
        }
    }
}
