using System.Collections;
using System.Numerics;
using Vantor.ABManager;
using Vantor.Controller.Loading;
using Vantor.Controller.Scene;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Game.WorldMap;
using Vantor.Net;
using Vantor.Sys.SysMessage;
using Vantor.Sys.WorldMap;
using Vantor.UI.Mgr;

namespace Vantor.Samples;

/// <summary>The world map as nobody has explored it yet: a home sails across it and lifts the fog.</summary>
internal sealed class FogTour : Component
{
    public const string Scene = "fog";

    private const float _speed = 160;

    private static readonly Vector3 _start = new(12000, 0, 9000);

    private HomeData? _home;

    public static void Build()
    {
        MainScene.AddSun();
        MainScene.BuildCameras();
        new SceneObject("Fog").AddComponent<FogTour>();
    }

    protected override void Created() => StartRoutine(Open());

    protected override void Frame()
    {
        if (_home != null)
        {
            _home.worldPos += new Vector3(1, 0, 0.4f) * (_speed * Time.Delta);
            MainMapSys.GetInstance().map!.LocatePosByClientPos(_home.worldPos);
        }
    }

    protected override void LateFrame() => SysMessageMgr.GetInstance().DeliverPosted();

    private IEnumerator Open()
    {
        yield return Loading_GameData.LoadAlone();
        AddComponent<UIMgr>();
        AddComponent<NetManager>();
        yield return new Loading_WorldMapData().DoLoad();
        var map = MainMapSys.GetInstance().map!;
        var home = new HomeData { worldPos = _start };
        map.data.homeLayerData.AddUnitData(home);
        map.logic.fogOfWarLogic = new FogOfWarLogic(map.logic);
        SceneController.singleton.SetViewStatus(E_ViewStatus.WORLD);
        yield return map.CreateBG();
        map.Enter();
        _home = home;
    }
}
