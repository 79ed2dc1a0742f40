using System.Collections;
using Vantor.Controller.Loading;
using Vantor.Controller.Scene;
using Vantor.DevTools.Trials;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Game.WorldMap;
using Vantor.Net;
using Vantor.Render;
using Vantor.Sys.SysMessage;
using Vantor.Sys.WorldMap;
using Vantor.UI.Mgr;

namespace Vantor.Samples;

/// <summary>Shows the world map before anything is explored. The player's island sails across it, and the fog disappears around it.</summary>
internal sealed class FogScene : Component
{
    // The names of the two scenes, for the option --scene.
    public const string Scene = "fog";
    public const string Scales = "scales";

    private const float _speed = 160;

    private static readonly Vector3 _start = new(12000, 0, 9000);

    private HomeData? _playerIsland;
    private bool _staysInPlace;

    public static void Build() => Open(staysInPlace: false);

    /// <summary>
    /// Builds a scene in which the player's island stays beside another one. The further away the camera is, the simpler the
    /// other one looks. The mouse wheel moves the camera.
    /// </summary>
    public static void BuildScales() => Open(staysInPlace: true);

    private static void Open(bool staysInPlace)
    {
        MainScene.AddSun();
        MainScene.BuildCameras();
        new SceneObject("Fog").AddComponent<FogScene>()._staysInPlace = staysInPlace;
    }

    protected override void Created() => StartRoutine(Run());

    protected override void Frame()
    {
        if (_playerIsland != null && !_staysInPlace)
        {
            _playerIsland.worldPos += new Vector3(1, 0, 0.4f) * (_speed * Time.Delta);
            var map = MainMapSys.GetInstance().map!;
            (_playerIsland.role.posX, _playerIsland.role.posY) = map.GetServerWorldPosByClientWorldPos(_playerIsland.worldPos);
            map.LocatePosByClientPos(_playerIsland.worldPos);
            map.logic.terrainLayerLogic.view.UpdateClouds();
        }
    }

    protected override void LateFrame() => SysMessageMgr.GetInstance().DeliverPosted();

    private IEnumerator Run()
    {
        yield return Loading_GameData.LoadBundlesAndTables();
        AddComponent<UIMgr>();
        AddComponent<NetManager>();
        yield return new Loading_WorldMapData().DoLoad();
        var map = MainMapSys.GetInstance().map!;
        var island = new HomeData { worldPos = _start };
        map.data.homeLayerData.AddUnitData(island);
        map.logic.fogOfWarLogic = _staysInPlace ? null : new FogOfWarLogic(map.logic);
        SceneController.singleton.SetViewStatus(E_ViewStatus.WORLD);
        yield return map.CreateBG();
        if (_staysInPlace)
        {
            AddIsland();
            yield return null; // in its first frame, the other island sets how far the camera can go
        }
        map.Enter();
        _playerIsland = island;
    }

    private static void AddIsland()
    {
        var models = ModelReader.FromFolder(Path.Combine(Content.Folder, "models"));
        var scales = models.Find("island")!.Create().AddComponent<TestAutoScaleLod>();
        (scales.minCameraDistance, scales.maxCameraDistance) = (800, 2400);
        // When the camera moves away, the buildings disappear one after another, and the core and the plots grow.
        scales.lodCurve = Curve.Linear(1700, 0, 2400, 4);
        scales.coreBuildingScaleCurve = scales.buildingPlotScaleCurve = Curve.Linear(800, 1, 2400, 2);
        scales.coreBuilding = Add("castle", default, scales.Transform);
        scales.lodHideObjsList = [Hide("house", 12), Hide("tower", -12), Hide("mine", -5)];
        (scales.Transform.Position, scales.Transform.LocalScale) = (_start + new Vector3(220, 0, 0), new Vector3(8));

        HideSceneObjectList Hide(string model, float x)
        {
            var building = new SceneObject(model, new Transform(), scales.Transform).AddComponent<TestBuilding>();
            building.Transform.LocalPosition = new Vector3(x, 0, Math.Abs(x) - 15);
            building.buildingBounds = building.plotAreaBounds = models.Find(model)!.Bounds;
            Add(model, default, building.Transform).Name = "IsCreateGD1"; // the name by which the game finds the plot of a building
            return new() { objects = [building.Owner] };
        }

        SceneObject Add(string model, Vector3 position, Transform parent)
        {
            var copy = models.Find(model)!.Create();
            copy.Transform.SetParent(parent, keepWorld: false);
            copy.Transform.LocalPosition = position;
            return copy;
        }
    }
}
