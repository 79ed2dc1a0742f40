using System.Globalization;
using Orlen.Butterfly;
using Vantor.Battle;
using Vantor.Game;
using Vantor.Game.Alliance;
using Vantor.Game.Map;
using Vantor.Game.WorldMap;
using Vantor.Render;
using Vantor.Tools;

namespace Vantor.DevTools;

/// <summary>A small button with the frame rate, which opens a panel with tools for developers.</summary>
public sealed class UpdateFrame : Component
{
    private const string _name = "DebugPanel";

    /// <summary>Folder of the skies. Each is a material in a subfolder.</summary>
    private const string _skies = "Game/Map/MapArt/Environment/BG/";

    /// <summary>Seconds between two updates of the frame rate.</summary>
    private const float updateInterval = 1;
    private const float _maxTimeScale = 100;

    private Transform _panel = null!;
    private Transform _button = null!;

    /// <summary>Records the practice battles until it is disposed.</summary>
    private IDisposable? _recorder;

    /// <summary>The main camera. It is kept here because it can't be found while it is inactive.</summary>
    private Camera maincamera = null!;

    /// <summary>The input field for the speed of the game; 1 is normal.</summary>
    private InputField TimeText = null!;

    private Label FPStext = null!;
    private Label FunBtnText = null!;

    /// <summary>When the frame rate was last shown, in seconds.</summary>
    private double lastInterval;

    /// <summary>Number of frames since the frame rate was last shown.</summary>
    private int frames;

    /// <summary>Adds the button, if there is none yet. Does nothing except in debug mode.</summary>
    public static void Open()
    {
        var canvas = BaseCanvas.Find().Transform;
        if (VersionManager.IsDebug && canvas.Find(_name) == null)
        {
            var skin = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.DevTools.DebugPanel_prefab)!;
            skin.Name = _name;
            skin.Transform.SetParent(canvas, keepWorld: false);
            var layer = skin.AddComponent<Canvas>();
            layer.OverrideSorting = true;
            layer.SortingOrder = BaseCanvas.Highest;
            skin.AddComponent<UpdateFrame>();
        }
    }

    protected override void Started()
    {
        _panel = Transform.DeepFindChild("functionPanel")!;
        _button = Transform.DeepFindChild("functionBtn")!;
        TimeText = Transform.DeepFindComponent<InputField>("TimeInput")!;
        FPStext = Transform.DeepFindComponent<Label>("FPS")!;
        FunBtnText = Transform.DeepFindComponent<Label>("functionBtn/Text")!;
        lastInterval = Time.RealNow;
        maincamera = Camera.Main!;
        OnClick("functionBtn", OnBtn_functionBtn);
        OnClick("closeBtn", OnBtn_ClosePanel);
        OnClick("frameBtn", () => UseNumber("frameInput", OnBtn_UpdateFrame));
        OnClick("addbuildingBtn", () => UseNumber("buildingInput", OnBtn_addbuildingBtn));
        OnClick("mapEvelomentBtn", OnBtn_mapEvelomentBtn); // shows or hides the surroundings of the island
        OnClick("mapPlotBtn", OnBtn_mapPlotBtn); // turns the main camera on
        OnClick("editScreenBtn", OnBtn_editScreenBtn);
        OnClick("Btn_SetHomebg", OnBtn_setHomebg);
        OnClick("Btn_Trial", OnBtn_Trial);
        OnClick("Btn_Report", OnBtn_battleReport);
        OnClick("Btn_Homeland", OnBtn_HomelandDefense);
        OnClick("Btn_Obstacles", ShowObstacles);
        OnClick("Btn_Border", static () => new SceneObject("Border").AddComponent<TestRectilinearBorder>());
        OnClick("Btn_Cells", static () => GridLabels.Toggle());
        _recorder = TrialRecorder.Begin();
        SetPanelOpen(false);
    }

    protected override void Frame()
    {
        var isValid = float.TryParse(TimeText.Text, CultureInfo.CurrentCulture, out var speed) && speed is >= 0 and <= _maxTimeScale;
        Time.Scale = isValid ? speed : 1;
        frames++;
        var seconds = Time.RealNow - lastInterval;
        if (seconds <= updateInterval)
        {
            return;
        }
        var rate = frames / seconds;
        FPStext.Text = string.Create(CultureInfo.InvariantCulture, $"{1000 / Math.Max(rate, 0.00001):F1}ms {rate:F2}FPS {QualitySettingMgr.singleton.GetQualityLevel()}");
        FunBtnText.Text = string.Create(CultureInfo.InvariantCulture, $"{rate:F2}FPS");
        frames = 0;
        lastInterval = Time.RealNow;
    }

    protected override void Destroyed()
    {
        Time.Scale = 1;
        _recorder?.Dispose();
    }

    private void OnClick(string button, Action action) => Transform.DeepFindComponent<Button>(button)!.Clicked.Add(action);

    private string TextOf(string input) => Transform.DeepFindComponent<InputField>(input)!.Text;

    private void SetPanelOpen(bool isOpen)
    {
        _panel.Owner.SetActive(isOpen);
        _button.Owner.SetActive(!isOpen);
    }

    /// <summary>Passes the number in an input field to <paramref name="use"/>. Does nothing if the text isn't a number.</summary>
    private void UseNumber(string input, Action<int> use)
    {
        if (int.TryParse(TextOf(input), out var number))
        {
            use(number);
        }
    }

    private void OnBtn_functionBtn() => SetPanelOpen(true);

    private void OnBtn_ClosePanel() => SetPanelOpen(false);

    /// <summary>Limits the frame rate of the game.</summary>
    private static void OnBtn_UpdateFrame(int rate) => Loop.Platform.TargetFrameRate = Math.Max(rate, 1);

    /// <summary>Begins to place a new building on the guild's territory.</summary>
    private static void OnBtn_addbuildingBtn(int building)
    {
        if (SceneController.CurView != E_ViewStatus.GUILD_BUILDING || SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(building) == null)
        {
            Toast("There is no such building, or this isn't the guild territory.");
            return;
        }
        AllianceCreateView.GetInstance().CreateBuilding(building);
    }

    /// <summary>Shows or hides the surroundings of the island.</summary>
    private static void OnBtn_mapEvelomentBtn()
    {
        var surroundings = MapData.GetInstance().MapObj[MapData.SurroundingsObject];
        if (surroundings != null)
        {
            surroundings.SetActive(!surroundings.ActiveSelf);
        }
    }

    /// <summary>Turns the main camera on.</summary>
    private void OnBtn_mapPlotBtn()
    {
        maincamera.Enabled = true;
        maincamera.Owner.SetActive(true);
    }

    /// <summary>Makes the game fill the screen, with the entered resolution.</summary>
    private void OnBtn_editScreenBtn()
    {
        var (width, height) = (TextOf("screenW"), TextOf("screenH"));
        if (width == "" && height == "")
        {
            Loop.Platform.FillScreen(1344, 750);
        }
        else if (int.TryParse(width, out var x) && int.TryParse(height, out var y) && x > 0 && y > 0)
        {
            Loop.Platform.FillScreen(x, y);
        }
    }

    /// <summary>Shows another sky. The user has entered its folder and its file name.</summary>
    private void OnBtn_setHomebg()
    {
        Log.Info("OnBtn_setHomebg");
        var (folder, name) = (TextOf("homebg_FilePanel"), TextOf("homebg_File"));
        if (folder == "" || name == "")
        {
            return;
        }
        Log.Info("OnBtn_setHomebg11"); // both names were entered
        var sky = Camera.Main!.Transform.Find(CameraRig.Sky);
        var material = UIResourcesMgr_Base.GetObjectFromPath<Material>($"{_skies}{folder}", $"{name}.mat");
        if (material != null && sky != null)
        {
            sky.Owner.GetComponent<MeshRenderer>()!.Material = material;
        }
    }

    /// <summary>Shows the blocked cells of the world map, or removes the marks if they are visible.</summary>
    private void ShowObstacles()
    {
        SetPanelOpen(false);
        if (WorldMapSystem.Instance.currentMap is not MainMap { isEnter: true } map)
        {
            Toast("They can be seen on the world map only.");
            return;
        }
        var obstacles = map.logic.terrainLayerLogic.view.Owner.GetComponent<TestServerObstaclesView>()!;
        if (obstacles.IsShown)
        {
            obstacles.RemoveCubes();
            return;
        }
        map.data.diamondLayoutGridData.DebugDraw(); // the edge of the map, for half a minute
        obstacles.CreateCubes();
    }

    /// <summary>Replays the battle whose report has the entered path.</summary>
    private void OnBtn_battleReport()
    {
        if (TextOf("InT_File") is { Length: > 0 } path)
        {
            BattleScheduler.singleton.ShowBattleRecord(path).Forget();
            SetPanelOpen(false);
        }
    }

    private void OnBtn_HomelandDefense()
    {
        BattleScheduler.singleton.RequestBattle(E_CombatType.HomeLand_Defense);
        SetPanelOpen(false);
    }

    /// <summary>Starts a practice battle against a dungeon. The player has the buildings of another dungeon.</summary>
    private void OnBtn_Trial()
    {
        var dungeons = SchemeMgr.singleton.GetDungeonInfoMgr();
        if (int.TryParse(TextOf("InT_AP"), out var firstDungeon) && int.TryParse(TextOf("InT_BP"), out var secondDungeon) &&
            dungeons.EnsureDungeonInfo(firstDungeon, out _) && dungeons.EnsureDungeonInfo(secondDungeon, out _))
        {
            BattleScheduler.singleton.RequestBattle(E_CombatType.Trial, -1, firstDungeon, secondDungeon); // the -1 isn't used
            SetPanelOpen(false);
            return;
        }
        Log.Error("端ID填入不符合规范，请填入整形数值！"); // "The id must be a whole number."
        // Also logs whether the camera for lifted buildings is on.
        var camera = Scene.Find("camobj") is var found && found != null ? found.GetComponent<Camera>() : null;
        Log.Error($"CamObj ===== Active: {camera != null && camera.Owner.ActiveSelf}  || Enable: {camera != null && camera.Enabled}");
        Toast("Both sides need the number of a dungeon.");
    }
}
