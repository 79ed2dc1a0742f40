using System.Collections;
using Vantor.Controller.Sound;
using Vantor.Game.GameResources;
using Vantor.Sys.KingExpedition;
using Vantor.Tools;

namespace Vantor.Game.Map;

/// <summary>
/// The map of the expedition, which the main camera shows. Each stage of a chapter is an island with the hero who defends it. After a victory, the
/// player's flag takes the hero's place. Bridges lead to all stages that the player has reached. <see cref="LoadCheckpoint"/> builds the map of a
/// chapter, and <see cref="CreateCensorship"/> moves on to the next chapter.
/// </summary>
public sealed partial class KingExpedtionView : Component
{
    private const int _seaModel = 2142;
    private const int _stageModel = 3100;
    private const int _pathPieceModel = 3101;
    private const int _appearSound = 526;
    private const float _islandRadius = 4.4f;

    /// <summary>Seconds between two islands when they appear or sink. A single island takes <see cref="_sinkSeconds"/> seconds to sink.</summary>
    private const float _islandDelay = 0.06f;
    private const float _sinkSeconds = 0.5f;

    /// <summary>Size of a boss's island, compared with the others.</summary>
    private const float _bossSize = 1.3f;

    /// <summary>Position of the camera, which looks at the middle of the stages. In narrow windows, it is farther away.</summary>
    private static readonly Vector3 _cameraPosition = new(0, 64, -76.4f);
    private const float _usualAspect = 16f / 9;

    private static readonly Vector3 _signOffset = new(0, 0, -6.2f);

    /// <summary>The stages by the names of their islands. The islands of a chapter are called "2", "3" and so on.</summary>
    private readonly Dictionary<string, int> curStageDic = [];

    /// <summary>The chapter that the map shows; -1 before the server's first answer.</summary>
    private int _curChapterId = -1;

    /// <summary>The last stage that the player has won; 0 for none, -1 before the server's first answer.</summary>
    private int _curStageId = -1;

    /// <summary>The next stage to win; 0 for none, -1 before the server's first answer.</summary>
    private int _challengeStageId = -1;

    /// <summary>Whether the player has won a stage and hasn't seen that on the map yet.</summary>
    private bool _hasUnseenVictory;

    /// <summary>Whether a new map is requested, but can't be built before the open view has closed, such as the player's island.</summary>
    private bool IsLoad;

    /// <summary>Whether the islands are above the water. Developers can let them sink with a key, see <see cref="SinkOrRise"/>.</summary>
    private bool onclike = true;

    private SceneObject? _map;

    /// <summary>The island of the next stage to win; null if the map has none.</summary>
    private Transform? _nextIsland;

    /// <summary>The stages, and where the panel shows their numbers on small signs. A new list is created whenever the stages change.</summary>
    public IReadOnlyList<(int Stage, Vector3 Position)> Signs { get; private set; } = [];

    /// <summary>Called to ask whether the map is visible, with nothing above it.</summary>
    public Func<bool> IsSeen { get; set; } = static () => true;

    /// <summary>Whether the player's island or a map of the expedition is open. The next map can only be built after it has closed.</summary>
    private static bool IsMapOpen
    {
        get => !MapData.GetInstance().fightReturn;
        set => MapData.GetInstance().fightReturn = !value;
    }

    public static KingExpedtionView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<KingExpedtionView>();

    /// <summary>Sets what the map shows.</summary>
    /// <param name="stage">The last stage that the player has won; 0 for none.</param>
    /// <param name="challenge">The next stage to win; 0 for none.</param>
    /// <param name="buildNow">Whether to build the map now. False while the player is elsewhere, and will see it later.</param>
    /// <param name="hasWon">Whether the player has just won a stage.</param>
    public void Init(int chapter, int stage, int challenge, bool buildNow, bool hasWon)
    {
        (_curChapterId, _curStageId, _challengeStageId) = (chapter, stage, challenge);
        _hasUnseenVictory |= hasWon;
        IsLoad = false;
        if (buildNow)
        {
            Init();
        }
    }

    /// <summary>
    /// Builds the map. While the player's island or an older map is open, only marks the next stage. The new map is then built after the other view has
    /// closed.
    /// </summary>
    public void Init()
    {
        IsLoad = IsMapOpen; // if true, this method is called again when the open view has closed
        if (IsMapOpen || _curChapterId < 0)
        {
            ShowTarget();
            return;
        }
        var table = SchemeMgr.singleton.GetExpStageInfoMgr();
        var chapter = table.GetChapterInfo(_curChapterId)!;
        var isWon = _hasUnseenVictory && !MapData.GetInstance().GetIsBoss(); // a victory over a boss of the Boss Rush wins no stage
        var wonChapter = KingExpeditionSys.ChapterOf(_curStageId);
        if (isWon && wonChapter != _curChapterId && table.GetChapterInfo(wonChapter) is { } finished)
        {
            CreateCensorship(finished, chapter); // moves on from the finished chapter to the next one
        }
        else
        {
            LoadCheckpoint(chapter, isWon); // builds the map
        }
        _hasUnseenVictory = false;
        MapData.GetInstance().SetIsBoss(false);
        IsMapOpen = true;
    }

    /// <summary>Hides the panel, and runs an action that starts a battle while clouds cover the screen.</summary>
    public static void LoadingSetBattle(Action enter)
    {
        Send_UIShowCtrl_Msg(false);
        CameraMove.GetInstance().LoadingSet(enter, setloadingBool: false); // the battle itself opens the clouds
    }

    /// <summary>Shows that the player has won the last stage of a chapter. Then its islands sink, and those of the next chapter appear.</summary>
    private void CreateCensorship(ChapterInfo finished, ChapterInfo next)
    {
        LoadCheckpoint(finished, isNew: true);
        StartRoutine(SinkIslands(() =>
        {
            LoadCheckpoint(next, isNew: false, rises: true);
            IsMapOpen = true;
        }));
    }

    /// <summary>Builds the map of a chapter, in place of the map that is shown.</summary>
    /// <param name="isNew">Whether the player hasn't seen the last victory on the map yet.</param>
    /// <param name="rises">Whether the previous chapter has just sunk.</param>
    private void LoadCheckpoint(ChapterInfo chapter, bool isNew, bool rises = false)
    {
        const int islandsSound = 525;
        const int ownIslandSound = 524;
        Close();
        SceneController.Open(this, CameraRules.Still);
        CameraMove.GetInstance().setCameraPosition(_cameraPosition * MathF.Max(1, _usualAspect * Screen.Height / Screen.Width), new Vector3(40, 0, 0));
        var look = _chapters[(KingExpeditionSys.ChapterOf(chapter.ExpStageInfoList.Keys.First()) - 1) % _chapters.Length];
        ShowSky(look);
        SetSunColor(look.Sun);
        _map = new SceneObject("Expedition", new Transform());
        AddModel(_seaModel, default);
        var stages = chapter.ExpStageInfoList.Values.ToList();
        var signs = new List<(int, Vector3)>();
        for (var i = 0; i < stages.Count; i++)
        {
            var stage = stages[i];
            var position = PositionOf(i, stages.Count);
            var node = AddModel(_stageModel, position);
            var isBoss = stage.BossFlag == 1;
            var size = isBoss ? _bossSize : 1;
            node.Owner.Name = $"{i + 2}";
            AddCurStageDic(node.Owner.Name, stage.StageId);
            signs.Add((stage.StageId, node.Position + (_signOffset * size)));
            SetPartColor(node.Find("Shore")!, look.Shallows);
            SetPartColor(node.Find("Land")!, look.Land);
            SetPartColor(node.Find("Trees")!, look.Trees[i % look.Trees.Length]);
            SetPartColor(node.Find("OtherTrees")!, look.Trees[(i + 1) % look.Trees.Length]);
            var isJustWon = isNew && stage.StageId == _curStageId;
            var isOwn = stage.StageId <= _curStageId && !isJustWon;
            var own = $"Own{(i % 2) + 1}";
            var enemy = isBoss ? "Boss" : $"Enemy{(i % 3) + 1}";
            node.Find(isOwn ? own : enemy)!.Owner.SetActive(true);
            if (!isOwn)
            {
                AddLeader(node.Find("Leader")!, stage.RoleAvatar);
            }
            if (isJustWon)
            {
                StartRoutine(ReplaceEnemy(node, enemy, own, size));
            }
            StartRoutine(RaiseIsland(node, i, size, rises ? _appearSound : isOwn ? ownIslandSound : 0));
            if (i > 0)
            {
                AddPath(PositionOf(i - 1, stages.Count), position, size, stages[i - 1].StageId <= _curStageId);
            }
        }
        Signs = signs;
        ShowTarget();
        if (!rises)
        {
            SoundController.singleton.PlaySound(islandsSound, _map);
        }
        Send_UIShowCtrl_Msg(true);
    }

    /// <summary>Marks the next stage to win, if it belongs to this chapter.</summary>
    private void ShowTarget()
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

    public void AddCurStageDic(string name, int stage) => curStageDic[name] = stage;

    public bool ContaiCurStageDic(string name) => curStageDic.ContainsKey(name);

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
        IsLoad = false;
        curStageDic.Clear();
        Signs = [];
        if (_map != null)
        {
            SetSunColor(Light.Sun);
            HideSky();
            IsMapOpen = false;
        }
        Destroy(_map);
        _map = null;
        _nextIsland = null;
        onclike = true;
        SceneController.Close(this);
    }

    /// <summary>Returns the place of the next stage in the interface; null if there is none.</summary>
    public Vector2? GetPositionUI()
    {
        const float height = 5;
        const float bossHeight = 9.5f;
        return _nextIsland == null
            ? null
            : UIMgr.instance.GetUIPosition(_nextIsland.Position + new Vector3(0, _nextIsland.Find("Boss")!.Owner.ActiveSelf ? bossHeight : height, 0));
    }

    protected override void Frame()
    {
        if (IsLoad && !IsMapOpen) // a map is requested, and the other view has closed
        {
            Init();
        }
        if (_map != null && VersionManager.IsDebug && (Input.IsReleased(Key.A) || Input.IsReleased(Key.B)))
        {
            SinkOrRise();
        }
        var finger = UserInput.GetInstance();
        if (_map == null || !finger.mouseDown() || CameraMove.GetInstance().GetTouchUI())
        {
            return;
        }
        var point = finger.mousePostion(0);
        var isHit = Picking.Raycast(Camera.Main!.ScreenToRay(new Vector2(point.X, point.Y)), out var hit);
        Send_GetBossClick_Msg(isHit ? showCurStageDic(hit.Collider.Owner.Name) : -1);
    }

    private Transform AddModel(int node, Vector3 position)
    {
        var model = ResourcesMgr.GetGrid(node, _map!.Transform).Transform;
        model.LocalPosition = position;
        return model;
    }

    /// <summary>Replaces the enemy of a stage that was just won with the player's flag, after a moment.</summary>
    /// <param name="enemy">Name of the part of the model that shows the enemy.</param>
    /// <param name="own">Name of the part with the player's flag.</param>
    private static IEnumerator ReplaceEnemy(Transform stage, string enemy, string own, float size)
    {
        const int takenSound = 378;
        yield return Wait.Seconds(1.3f);
        stage.Find(enemy)!.Owner.SetActive(false);
        stage.Find("Leader")!.Owner.SetActive(false);
        stage.Find(own)!.Owner.SetActive(true);
        stage.LocalScale = new Vector3(0.6f * size);
        stage.TweenScale(size, 0.4f).SetEase(Ease.OutBack);
        SoundController.singleton.PlaySound(takenSound, stage.Owner);
    }

    private IEnumerator SinkIslands(Action onSunk)
    {
        const float victorySeconds = 1.9f; // until the player's flag stands on the last island
        const float pauseSeconds = 0.5f;
        yield return Wait.Seconds(victorySeconds);
        while (!IsSeen())
        {
            yield return null;
        }
        yield return Wait.Seconds(pauseSeconds);
        Send_UIShowCtrl_Msg(false);
        Signs = [];
        var map = _map!.Transform;
        var delay = 0f;
        for (var i = 1; i < map.ChildCount; i++) // the first child is the sea
        {
            var isIsland = ContaiCurStageDic(map.Child(i).Owner.Name);
            RemoveCurStageDic(map.Child(i).Owner.Name);
            delay += isIsland ? _islandDelay : 0;
            StartRoutine(SinkPart(map.Child(i), delay, isIsland));
        }
        yield return Wait.Seconds(delay + _sinkSeconds);
        onSunk();
    }

    /// <summary>Lets the islands sink or rise when a developer presses a key.</summary>
    private void SinkOrRise()
    {
        if (Scene.FindAll<InputField>().Any(static field => field.IsFocused))
        {
            return; // the key belongs to a text that is being typed
        }
        var rises = !onclike; // islands below the water rise, the others sink
        onclike = rises;
        foreach (var (index, name) in curStageDic.Keys.Index())
        {
            var island = _map!.Transform.Find(name)!;
            if (rises)
            {
                island.LocalPosition = island.LocalPosition with { Y = 0 };
            }
            StartRoutine(rises ? RaiseIsland(island, index, island.LocalScale.X, _appearSound) : SinkPart(island, index * _islandDelay, isIsland: true));
        }
    }

    private static IEnumerator SinkPart(Transform part, float delay, bool isIsland)
    {
        const int fallSound = 527;
        const float depth = 14;
        yield return Wait.Seconds(delay);
        part.TweenLocalPosition(1, -depth, _sinkSeconds).SetEase(Ease.InSine);
        if (isIsland)
        {
            SoundController.singleton.PlaySound(fallSound, part.Owner);
        }
    }

    /// <summary>Lets an island appear, a little later than the previous island.</summary>
    /// <param name="sound">Id of the sound; 0 for none.</param>
    private static IEnumerator RaiseIsland(Transform stage, int index, float size, int sound)
    {
        stage.LocalScale = default;
        yield return Wait.Seconds(0.2f + (index * _islandDelay));
        stage.TweenScale(size, 0.35f).SetEase(Ease.OutBack);
        if (sound != 0)
        {
            SoundController.singleton.PlaySound(sound, stage.Owner);
        }
    }
}
