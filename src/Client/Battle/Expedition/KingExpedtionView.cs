using Vantor.Controller.Sound;
using Vantor.Game.GameResources;
using Vantor.Sys.KingExpedition;

namespace Vantor.Game.Map;

/// <summary>The map of the expedition, which the main camera shows. Each stage of a chapter is an island.</summary>
public sealed partial class KingExpedtionView : Component
{
    private const int _seaModel = 2142;
    private const int _stageModel = 3100;
    private const int _pathPieceModel = 3101;
    private const float _islandRadius = 4.4f;

    /// <summary>Size of a boss's island, compared with the others.</summary>
    private const float _bossSize = 1.3f;

    /// <summary>The x of the map's middle, where the camera stands at first. The player can move the camera sideways.</summary>
    private const float _middleX = 63;

    /// <summary>Position of the camera. In narrow windows, the camera is farther away.</summary>
    private static readonly Vector3 _cameraPosition = new(_middleX, 64, -76.4f);
    private const float _usualAspect = 16f / 9;

    private static readonly Vector3 _signOffset = new(0, 0, -6.2f);

    /// <summary>The id of each stage, by the name of its island. The first island of a chapter is called "2".</summary>
    private readonly Dictionary<string, int> curStageDic = [];

    /// <summary>The chapter that the map shows; -1 until the panel has set it.</summary>
    private int _curChapterId = -1;

    /// <summary>The last stage that the player has won; 0 for none, -1 until the panel has set it.</summary>
    private int _curStageId = -1;

    /// <summary>The next stage to win; 0 for none, -1 until the panel has set it.</summary>
    private int _challengeStageId = -1;

    /// <summary>Whether the player has won a stage and hasn't seen that on the map yet.</summary>
    private bool _pass;

    /// <summary>Stores <see cref="IsBuildPending"/>.</summary>
    private bool IsLoad;

    private SceneObject? _map;

    /// <summary>The island of the next stage to win; null if the map has none.</summary>
    private Transform? _nextIsland;

    /// <summary>The stages, and where the panel shows their numbers on small signs. A new list is created whenever the stages change.</summary>
    public IReadOnlyList<(int Stage, Vector3 Position)> Signs { get; private set; } = [];

    /// <summary>Called to ask whether the islands of a finished chapter can sink now.</summary>
    public Func<bool> CanSinkIslands { get; set; } = static () => true;

    /// <summary>Whether the player's island or this map is open. The map can only be built when both are closed.</summary>
    private static bool IsIslandOrMapOpen
    {
        get => !MapData.GetInstance().fightReturn;
        set => MapData.GetInstance().fightReturn = !value;
    }

    /// <summary>Whether to build the map as soon as the player's island has closed. <see cref="Close"/> cancels this.</summary>
    private bool IsBuildPending
    {
        get => IsLoad;
        set => IsLoad = value;
    }

    public static KingExpedtionView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<KingExpedtionView>();

    /// <summary>Sets what the map shows.</summary>
    /// <param name="stage">The last stage that the player has won; 0 for none.</param>
    /// <param name="challenge">The next stage to win; 0 for none.</param>
    /// <param name="buildNow">Whether to build the map now. False if the player isn't in the expedition.</param>
    /// <param name="hasWon">Whether the player has just won a stage.</param>
    public void Init(int chapter, int stage, int challenge, bool buildNow, bool hasWon)
    {
        (_curChapterId, _curStageId, _challengeStageId) = (chapter, stage, challenge);
        _pass |= hasWon;
        IsBuildPending = false;
        if (buildNow)
        {
            Init();
        }
    }

    /// <summary>Builds the map, once the player's island has closed. To build an open map anew, call <see cref="Close"/> first.</summary>
    public void Init()
    {
        IsBuildPending = IsIslandOrMapOpen;
        if (IsBuildPending || _curChapterId < 0)
        {
            MarkNextStage();
            return;
        }
        var table = SchemeMgr.singleton.GetExpStageInfoMgr();
        var chapter = table.GetChapterInfo(_curChapterId)!;
        var showsVictory = _pass && !MapData.GetInstance().GetIsBoss(); // a victory over a boss of the Boss Rush wins no stage
        var wonChapter = KingExpeditionSys.ChapterOf(_curStageId);
        if (showsVictory && wonChapter != _curChapterId && table.GetChapterInfo(wonChapter) is { } finished)
        {
            CreateCensorship(finished, next: chapter); // shows the victory in the finished chapter, then builds the next one
        }
        else
        {
            LoadCheckpoint(chapter, showsVictory); // builds the map
        }
        _pass = false;
        MapData.GetInstance().SetIsBoss(false);
    }

    /// <summary>Hides the panel, and runs an action that starts a battle while clouds cover the screen.</summary>
    public static void LoadingSetBattle(Action enter)
    {
        Send_UIShowCtrl_Msg(isShown: false);
        CameraMove.GetInstance().LoadingSet(enter, setloadingBool: false); // the battle itself opens the clouds
    }

    /// <summary>Builds the map of a chapter, in place of the map that is shown.</summary>
    /// <param name="showsVictory">Whether to show how the player's flag takes the place of the last hero who was beaten.</param>
    /// <param name="isAfterSinking">Whether the islands of the previous chapter have just sunk.</param>
    private void LoadCheckpoint(ChapterInfo chapter, bool showsVictory, bool isAfterSinking = false)
    {
        const int islandsSound = 525;
        var look = _looks[(KingExpeditionSys.ChapterOf(chapter.ExpStageInfoList.Keys.First()) - 1) % _looks.Length];
        Close();
        CreateSea(look);
        var stages = chapter.ExpStageInfoList.Values.ToList();
        var signs = new List<(int, Vector3)>();
        for (var i = 0; i < stages.Count; i++)
        {
            var isBoss = stages[i].BossFlag == 1;
            var size = isBoss ? _bossSize : 1;
            var island = AddModel(_stageModel, PositionOf(i, stages.Count));
            island.Owner.Name = $"{i + 2}";
            AddCurStageDic(island.Owner.Name, stages[i].StageId);
            signs.Add((stages[i].StageId, island.Position + (_signOffset * size)));
            SetIslandColors(island, i, look);
            ShowIsland(island, i, stages[i], size, showsVictory, isAfterSinking);
            if (i > 0)
            {
                AddPath(PositionOf(i - 1, stages.Count), PositionOf(i, stages.Count), size, isOpen: stages[i - 1].StageId <= _curStageId);
            }
        }
        Signs = signs;
        MarkNextStage();
        if (!isAfterSinking)
        {
            SoundController.singleton.PlaySound(islandsSound, _map);
        }
        Send_UIShowCtrl_Msg(isShown: true); // shows the expedition's panel
        IsIslandOrMapOpen = true;
    }

    /// <summary>Lets the island of a stage appear, with the player's flag or the hero who defends it.</summary>
    /// <param name="size">Size of the island; 1 for the usual size.</param>
    private void ShowIsland(Transform island, int index, ExpStageInfo stage, float size, bool showsVictory, bool isAfterSinking)
    {
        const int wonIslandSound = 524;
        var isJustWon = showsVictory && stage.StageId == _curStageId; // the island still shows the enemy, until ReplaceEnemy shows the flag
        var showsFlag = stage.StageId <= _curStageId && !isJustWon;
        var flagPart = $"Own{(index % 2) + 1}"; // the model has parts with a flag and parts with enemy buildings; only one is shown
        var enemyPart = stage.BossFlag == 1 ? "Boss" : $"Enemy{(index % 3) + 1}";
        island.Find(showsFlag ? flagPart : enemyPart)!.Owner.SetActive(true);
        if (!showsFlag)
        {
            AddDefender(island.Find("Leader")!, stage.RoleAvatar);
        }
        if (isJustWon)
        {
            StartRoutine(ReplaceEnemy(island, enemyPart, flagPart, size));
        }
        StartRoutine(LetIslandAppear(island, index, size, isAfterSinking ? _appearSound : showsFlag ? wonIslandSound : 0));
    }

    /// <summary>Points the camera at an empty sea, to which the islands are added.</summary>
    private void CreateSea(ChapterLook look)
    {
        SceneController.Open(this, new CameraRules { operateCam = true });
        PlaceCamera();
        ShowSky(look);
        _map = new SceneObject("Expedition", new Transform());
        _map.Transform.Position = new Vector3(_middleX, 0, 0);
        Light.AddMain(AddModel(_seaModel, default), MainScene.SunDirection, look.Sun);
    }

    private static void PlaceCamera()
    {
        var distanceFactor = Screen.GetDistanceFactor(_usualAspect);
        CameraMove.GetInstance().setCameraPosition(_cameraPosition * new Vector3(1, distanceFactor, distanceFactor), new Vector3(40, 0, 0));
    }

    /// <summary>Marks the next stage to win, if it belongs to this chapter.</summary>
    private void MarkNextStage()
    {
        _nextIsland = null;
        foreach (var (name, stage) in curStageDic)
        {
            var node = _map!.Transform.Find(name)!;
            node.Find("Next")!.Owner.SetActive(stage == _challengeStageId);
            if (stage == _challengeStageId)
            {
                _nextIsland = node;
            }
        }
    }

    /// <summary>Stores the stage of the island with this name.</summary>
    public void AddCurStageDic(string name, int stage) => curStageDic[name] = stage;

    /// <summary>Whether the object with this name is the island of a stage.</summary>
    public bool ContaiCurStageDic(string name) => curStageDic.ContainsKey(name);

    /// <summary>Removes the stage of the island with this name.</summary>
    public void RemoveCurStageDic(string name) => curStageDic.Remove(name);

    /// <summary>Returns the stage of an island; -1 if the object isn't an island.</summary>
    public int showCurStageDic(string name) => curStageDic.GetValueOrDefault(name, -1);

    /// <summary>Shows or hides the panel above the map.</summary>
    public static void Send_UIShowCtrl_Msg(bool isShown) =>
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_KingExpedtion_UIShowControl, 0, isShown);

    /// <summary>Tells the panel which stage the player has clicked.</summary>
    /// <param name="stage">Id of the stage; -1 for none.</param>
    private static void Send_GetBossClick_Msg(int stage) =>
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_KingExpedtion_GetBossClick, 0, stage);

    /// <summary>Removes the map, and gives the camera back to the view below.</summary>
    public void Close()
    {
        StopRoutines();
        IsBuildPending = false;
        curStageDic.Clear();
        Signs = [];
        if (_map != null)
        {
            HideSky();
            IsIslandOrMapOpen = false;
        }
        Destroy(_map);
        _map = null;
        _nextIsland = null;
        AreIslandsAboveWater = true; // a developer may have let them sink, but the next map has new islands
        SceneController.Close(this);
    }

    /// <summary>Returns where the interface marks the next stage to win; null if the map has none.</summary>
    public Vector2? GetPositionUI()
    {
        const float height = 5; // of the mark above the island
        const float bossHeight = 9.5f;
        return _nextIsland == null
            ? null
            : UIMgr.instance.GetUIPosition(_nextIsland.Position + new Vector3(0, _nextIsland.Find("Boss")!.Owner.ActiveSelf ? bossHeight : height, 0));
    }

    protected override void Created() => this.HearResize(() =>
    {
        if (SceneController.Live == this)
        {
            PlaceCamera();
        }
    });

    protected override void Frame()
    {
        if (IsBuildPending && !IsIslandOrMapOpen)
        {
            Init();
        }
        HandleDeveloperKeys();
        var input = UserInput.GetInstance();
        if (_map == null || !input.mouseDown() || Input.IsWheelTurning || CameraMove.GetInstance().GetTouchUI())
        {
            return;
        }
        var point = input.mousePostion(0);
        var isHit = Picking.Raycast(Camera.Main!.ScreenToRay(new Vector2(point.X, point.Y)), out var hit);
        Send_GetBossClick_Msg(isHit ? showCurStageDic(hit.Collider.Owner.Name) : -1);
    }

    private Transform AddModel(int modelId, Vector3 position)
    {
        var model = ResourcesMgr.GetGrid(modelId, _map!.Transform).Transform;
        model.LocalPosition = position;
        return model;
    }
}
