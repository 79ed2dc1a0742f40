using System.Collections;
using R3;
using Vantor.Controller.Loading;
using Vantor.Game.Map;
using Vantor.Render;

namespace Vantor.DevTools.Dungeons;

/// <summary>The editor for dungeons, the islands that players attack. DevTools/README.md explains how to use it.</summary>
public sealed partial class DungeonEditor : Component
{
    public const string Panel_Loading = "pnl_Loading";
    public const string Panel_ToolBar = "pnl_ToolBar";
    public const string Panel_PlotEditor = "Pnl_PlotEditor";
    public const string Panel_NewDungeon = "pnl_NewDungeon";
    public const string Panel_DungeonInfo = "pnl_DungeonInfo";
    public const string Panel_PlotInfo = "pnl_PlotInfo";
    public const string Panel_PlotList = "pnl_PlotList";
    public const string Panel_CharacterList = "pnl_CharacterList";
    public const string Panel_GarrisonList = "pnl_GarrisonList";

    /// <summary>The layer of the plots: buildings with the ground below them.</summary>
    public const string PlotLayer = "plot";

    /// <summary>The layer of the slots (<see cref="DungeonToolBase"/>) where heroes can be stationed.</summary>
    public const string SlotLayer = "RayCast";

    /// <summary>The layer of the selected plot.</summary>
    public const string SelectedLayer = "Highlight";

    /// <summary>Distance from the camera down to the ground.</summary>
    public const float Height = 37.53f;

    private const int _slotLayerNumber = 20;
    private const int _selectedLayerNumber = 21;

    private const string _canvas = "Canvas_Main";

    private Camera mainCamera = null!;

    /// <summary>Sees only the selected plot. Its picture gives the shape of the outline.</summary>
    private Camera additionalCamera = null!;

    /// <summary>Draws the outline around the selected plot.</summary>
    private DrawOutlinePostEffect comp = null!;

    private string _contentFolder = "";

    /// <summary>The subscription to messages that change the colour of the outline.</summary>
    private IDisposable? _colors;

    /// <summary>Outline colour of the selected plot.</summary>
    public static Color SelectedColor => Color.Parse("#FFEB04");

    /// <summary>Outline colour of a plot that is being moved.</summary>
    public static Color MovedColor => Color.Parse("#00FF00");

    /// <summary>Opens the editor. The scene needs the game's cameras and interface.</summary>
    /// <param name="contentFolder">The content folder, to which the editor exports the dungeons.</param>
    public static void Open(string contentFolder)
    {
        const float middle = BaseGrid.Middle * BaseGrid.CellSize;
        var skin = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.DevTools.DungeonEditor_prefab)!;
        skin.Name = _canvas;
        skin.Transform.SetParent(BaseCanvas.Find().Transform, keepWorld: false);
        skin.Transform.SetAsFirstSibling();
        var camera = Camera.Main!;
        camera.Orthographic = true;
        camera.OrthographicSize = 24;
        camera.BackgroundColor = Color.Parse("#5E9F3E");
        camera.Transform.Position = new Vector3(middle, Height, middle);
        camera.Transform.EulerAngles = new Vector3(90, 0, 0);
        new SceneObject("DungeonEditor").AddComponent<DungeonEditor>()._contentFolder = contentFolder;
    }

    protected override void Started()
    {
        Layers.Define(Vantor.Game.Building.BuildingParts.BattleLayer, PlotLayer); // plots are on the layer of a battle's buildings
        Layers.Define(_slotLayerNumber, SlotLayer);
        Layers.Define(_selectedLayerNumber, SelectedLayer);
        mainCamera = Camera.Main!;
        InitHighLight();
        AddComponent<InputController>();
        MapData.GetInstance().GridInit(0); // clears the grid of the player's island, on which the editor places the plots
        MapData.GetInstance().MapObj[MapData.BuildingsObject] = new SceneObject(Panel_PlotEditor); // the parent of all plots
        var center = Center.singleton; // holds what the parts of the editor share: panels, commands and data
        center.Controller.Host = this;
        center.RegisterData<DungeonSetting>(false); // false replaces an object that already exists
        var loaded = new FinishedEvent();
        loaded.Add(RegisterPanels);
        center.Controller.ExecuteCommandAsync<Controller_LoadData>(null, loaded);
    }

    protected override void Destroyed()
    {
        _colors?.Dispose();
        Center.singleton.Dispose();
    }

    /// <param name="tables">The tables of dungeons, buildings and heroes, in this order.</param>
    private void RegisterPanels(object?[]? tables)
    {
        var data = Center.singleton.RegisterData<FileData>(false); // false replaces an object that already exists
        data.m_DungeonInfo = (DungeonInfoMgr)tables![0]!;
        data.m_BuildingInfo = (BuildingInfoMgr)tables[1]!;
        data.m_HeroInfo = (HeroInfoMgr)tables[2]!;
        var view = Center.singleton.View;
        foreach (var (name, panel) in new (string, BasePanel)[]
        {
            (Panel_Loading, new Panel_Loading()),
            (Panel_ToolBar, new Panel_EditorTitleBar(_contentFolder)),
            (Panel_PlotEditor, new Panel_PlotEditor()),
            (Panel_NewDungeon, new Panel_NewDungeon()),
            (Panel_DungeonInfo, new Panel_DungeonInfo()),
            (Panel_PlotInfo, new Panel_PlotInfo()),
            (Panel_GarrisonList, new Panel_GarrisonList()),
            (Panel_PlotList, new Panel_PlotList()),
            (Panel_CharacterList, new Panel_CharacterList()),
        })
        {
            view.RegisterPanel(name, panel);
        }
        view.OpenPanel(Panel_ToolBar);
        view.ClosePanel(Panel_Loading);
    }

    /// <summary>Sets up the outline around everything on <see cref="SelectedLayer"/>.</summary>
    private void InitHighLight()
    {
        additionalCamera = new SceneObject("additionalCamera", new Transform(), mainCamera.Transform).AddComponent<Camera>();
        additionalCamera.Transform.Reset();
        additionalCamera.CopyFrom(mainCamera);
        additionalCamera.CullingMask = Layers.Mask(SelectedLayer);
        additionalCamera.Enabled = false;
        comp = mainCamera.AddComponent<DrawOutlinePostEffect>();
        comp.targetShader = Shader.Find("Outline");
        comp.drawOccupied = Shader.Find("Mask");
        comp.additionalCamera = additionalCamera;
        comp.outlineWidth = 1;
        comp.iterations = 2;
        comp.outlineColor = SelectedColor;
        _colors = MessageBroker.Default.Receive<MessageEnum.ChangeOutlineColor>().Subscribe(message => comp.outlineColor = message._color);
    }
}

/// <summary>Loads the design tables.</summary>
public sealed class Controller_LoadData : BaseAsyncCommand
{
    public override IEnumerator Execute(object? _body)
    {
        yield return Loading_GameData.LoadTables();
        var tables = SchemeMgr.singleton;
        OnFinished.Invoke([tables.GetDungeonInfoMgr(), tables.GetBuildingInfoMgr(), tables.GetHeroInfoMgr()]);
    }
}
