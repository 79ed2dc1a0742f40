using System.Collections;
using System.Diagnostics;
using Vantor.Controller.Loading;
using Vantor.Controller.Scene;
using Vantor.Data.Scheme.Mgr;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.SysMessage;
using Vantor.Sys.SysMessage.Msg;
using Vantor.UI.Mgr;

namespace Vantor.Samples;

/// <summary>Shows an island that is as full as possible, to look at it and to measure frame times.</summary>
internal sealed class FullIslandScene : Component
{
    public const string SceneName = "base";

    private const int _buildingCount = 150;
    private const int _heroCount = 60;
    private const int _wideBuildingCount = 30;
    private const int _coreKind = 1;

    /// <summary>Number of cells on each side of the area that is filled with buildings.</summary>
    private const int _gridSize = 60;

    private const int _framesPerMeasurement = 100;

    private long _frameStart;
    private long _measurementStart = Stopwatch.GetTimestamp();
    private TimeSpan _workTime;
    private int _frames;

    public static void Build()
    {
        MainScene.AddSun();
        MainScene.BuildCameras();
        new SceneObject("Base").AddComponent<FullIslandScene>();
    }

    /// <summary>Runs before all other components, so that the measured time includes their work.</summary>
    public override int Priority => int.MinValue;

    protected override void Created()
    {
        Camera.BeforeRendering += OnRendering;
        StartRoutine(Open());
    }

    protected override void Destroyed() => Camera.BeforeRendering -= OnRendering;

    protected override void Frame() => _frameStart = Stopwatch.GetTimestamp();

    protected override void LateFrame() => SysMessageMgr.GetInstance().DeliverPosted();

    private IEnumerator Open()
    {
        yield return Loading_GameData.LoadBundlesAndTables();
        AddComponent<UIMgr>();
        SceneController.singleton.SetViewStatus(E_ViewStatus.HOME);
        var view = MapView.GetInstance();
        view.MapInit(MapID: 1);
        var buildings = ListBuildings();
        view.AddBuilding([.. buildings], pos: 0); // pos isn't used
        var camps = buildings.FindAll(static building => building.BuildingID == Construction.HeroCamp);
        for (var i = 0; i < _heroCount; i++)
        {
            var (camp, hero) = (camps[i % camps.Count], 2001 + (i % 12)); // the heroes have the ids 2001 to 2012
            view.AddHero1(camp.SeverID, hero, camp.posX, camp.posY);
        }
    }

    /// <summary>Prints the frame rate, and the time that the game needs per frame before anything is drawn.</summary>
    private void OnRendering(Camera camera)
    {
        if (_frameStart == 0)
        {
            return; // not the first camera of the frame
        }
        _workTime += Stopwatch.GetElapsedTime(_frameStart);
        _frameStart = 0;
        if (++_frames == _framesPerMeasurement)
        {
            Console.WriteLine($"{_frames / Stopwatch.GetElapsedTime(_measurementStart).TotalSeconds:0.0} frames a second, {_workTime.TotalMilliseconds / _frames:0.00} ms before drawing");
            (_frames, _workTime, _measurementStart) = (0, default, Stopwatch.GetTimestamp());
        }
    }

    /// <summary>Returns the core, then other buildings as long as there is room.</summary>
    private static List<SM_AddBuilding> ListBuildings()
    {
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        // Leaves out cores (type 1), small buildings that stand on others (subtype 5), and decorations (subtype 6).
        var kinds = table.GetBuildingList().Values.Where(static kind => kind is { BuildingType: not 1, SubType: < 5 }).ToArray();
        var wideKinds = kinds.Where(static kind => kind.Width == 6).ToArray();
        var narrowKinds = kinds.Where(static kind => kind.Width == 4).ToArray();
        var isTaken = new bool[_gridSize, _gridSize];
        var result = new List<SM_AddBuilding>();
        Place(_coreKind, BaseGrid.CoreFirstCell, BaseGrid.CoreFirstCell, size: 10);
        result[0].Level = 19; // the last level of the core
        for (var i = 0; i < _wideBuildingCount; i++)
        {
            AddWhereFree(i % 2 == 0 ? Construction.HeroCamp : wideKinds[i % wideKinds.Length].Id, size: 6);
        }
        for (var i = 0; result.Count < _buildingCount && AddWhereFree(narrowKinds[i % narrowKinds.Length].Id, size: 4); i++)
        {
        }
        return result;

        bool AddWhereFree(int kind, int size)
        {
            for (short x = 1; x + size < _gridSize; x += 2)
            {
                for (short y = 1; y + size < _gridSize; y += 2)
                {
                    if (IsFree(x, y, size))
                    {
                        Place(kind, x, y, size);
                        return true;
                    }
                }
            }
            return false;
        }

        bool IsFree(int x, int y, int size) =>
            !Enumerable.Range(x, size).Any(column => Enumerable.Range(y, size).Any(row => isTaken[column, row]));

        void Place(int kind, short x, short y, int size)
        {
            // Levels 0, 5, 10 and 15 by turns, because buildings change their look there.
            var level = (short)Math.Min(result.Count % 4 * 5, table.GetBuildingMaxLevel(kind));
            // One building in nine is being upgraded.
            result.Add(new SM_AddBuilding { SeverID = result.Count + 1, BuildingID = kind, posX = x, posY = y, Level = level, statue = (short)(result.Count % 9 == 5 ? 1 : 0) });
            for (var i = 0; i < size * size; i++)
            {
                isTaken[x + (i / size), y + (i % size)] = true;
            }
        }
    }
}
