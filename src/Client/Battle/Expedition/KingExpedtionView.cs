using System.Collections;
using Vantor.Controller.Sound;
using Vantor.Game.GameResources;
using Vantor.Sys.KingExpedition;

namespace Vantor.Game.Map;

/// <summary>
/// The expedition on the main camera: a chapter's stages, each an island with whoever holds it, or with the player's flag. Bridges lead
/// as far as he has come.
/// </summary>
public sealed class KingExpedtionView : Component
{
    private const int _sea = 2142;
    private const int _stage = 3100;
    private const int _step = 3101;

    /// <summary>From an island's middle to its shore.</summary>
    private const float _reach = 4.4f;

    /// <summary>Seconds between one island and the next, when they come or go, and until one is under water.</summary>
    private const float _each = 0.06f;
    private const float _falls = 0.5f;

    /// <summary>A boss has more of everything.</summary>
    private const float _bossSize = 1.3f;

    /// <summary>It looks at the middle of the stages, from farther away where the window is narrow.</summary>
    private static readonly Vector3 _camera = new(0, 64, -76.4f);
    private const float _usualShape = 16f / 9;

    private static readonly Vector3 _sign = new(0, 0, -6.2f);
    private static readonly PropertyId _color = "_TeamColor";
    private static readonly PropertyId _skyTop = "_Top";
    private static readonly PropertyId _skyBottom = "_Bottom";

    /// <summary>The stages, by what is touched of their islands.</summary>
    private readonly Dictionary<Collider, int> curStageDic = [];
    private SceneObject? _map;
    private Transform? _next;
    private float _nextHeight;

    /// <summary>The sky of this chapter, and that of the home, which comes back afterwards.</summary>
    private Material? _sky;
    private Material? _usualSky;

    /// <summary>The time of the day and the season in each chapter, one after the other.</summary>
    private static readonly Chapter[] _chapters =
    [
        new(Light.Sun, "#8FC461", "#6FC4E6", "#156FB2", "#3E8E4A", "#57A84F", "#E5A23B"),
        new(new(1.25f, 0.86f, 0.55f), "#CDB760", "#9CCBD0", "#2C7C9C", "#E5A23B", "#D9772E", "#C9543F"), // autumn
        new(new(0.82f, 0.92f, 1.1f), "#EAF2F8", "#B4DDF0", "#3E8ABF", "#E8F1F7", "#BFD6E6", "#4B8A7A"), // snow
        new(new(1.05f, 0.9f, 0.92f), "#9AD47C", "#8EDCE4", "#2386BE", "#F2A9C4", "#F7CBDA", "#5DB265"), // blossom
        new(new(1.3f, 0.72f, 0.5f), "#9A7263", "#E58A6A", "#6A3550", "#7A3B3B", "#96463B", "#E5A23B"), // embers
        new(new(0.5f, 0.52f, 0.95f), "#7FB3A4", "#5A68BE", "#23265F", "#5C4FA0", "#4A6FB0", "#8FD0D8"), // night
    ];

    /// <summary>The stages, and where their signs stand. Another list as soon as there are others.</summary>
    public IReadOnlyList<(int Stage, Vector3 Place)> Signs { get; private set; } = [];

    public static KingExpedtionView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<KingExpedtionView>();

    /// <param name="stage">The last stage that the player has won, or 0.</param>
    /// <param name="challenge">The stage to be fought next, or 0.</param>
    /// <param name="pass">The player hasn't seen yet that he has won.</param>
    /// <param name="isSeen">Nothing lies over the map any more.</param>
    public void Init(int chapter, int stage, int challenge, bool pass, Func<bool> isSeen)
    {
        var table = SchemeMgr.singleton.GetExpStageInfoMgr();
        if (pass && KingExpeditionSys.ChapterOf(stage) != chapter && table.GetChapterInfo(KingExpeditionSys.ChapterOf(stage)) is { } before)
        {
            CreateCensorship(before, table.GetChapterInfo(chapter)!, stage, challenge, isSeen);
        }
        else
        {
            LoadCheckpoint(table.GetChapterInfo(chapter)!, stage, challenge, pass);
        }
    }

    /// <summary>Into a battle, behind clouds.</summary>
    public static void LoadingSetBattle(Action enter)
    {
        Send_UIShowCtrl_Msg(false);
        CameraMove.GetInstance().LoadingSet(enter, false);
    }

    /// <summary>The last stage of a chapter changes hands, then its islands sink, and those of the next come.</summary>
    private void CreateCensorship(ChapterInfo before, ChapterInfo chapter, int won, int next, Func<bool> isSeen)
    {
        LoadCheckpoint(before, won, 0, isNew: true);
        StartRoutine(Sink(isSeen, () => LoadCheckpoint(chapter, won, next, isNew: false, rises: true)));
    }

    /// <param name="isNew">The player hasn't seen yet that he has won.</param>
    /// <param name="rises">The chapter before has just sunk.</param>
    private void LoadCheckpoint(ChapterInfo chapter, int won, int next, bool isNew, bool rises = false)
    {
        const int islandsCome = 525;
        const int isHeld = 524;
        const int appears = 526;
        Close();
        SceneController.Open(this, CameraRules.Still);
        CameraMove.GetInstance().setCameraPosition(_camera * MathF.Max(1, _usualShape * Screen.Height / Screen.Width), new Vector3(40, 0, 0));
        var look = _chapters[(KingExpeditionSys.ChapterOf(chapter.ExpStageInfoList.Keys.First()) - 1) % _chapters.Length];
        ShowSky(look);
        ShineOn(look.Sun);
        _map = new SceneObject("Expedition", new Transform());
        Make(_sea, default);
        var stages = chapter.ExpStageInfoList.Values.ToList();
        var signs = new List<(int, Vector3)>();
        for (var i = 0; i < stages.Count; i++)
        {
            var stage = stages[i];
            var place = PlaceOf(i, stages.Count);
            var node = Make(_stage, place);
            var isBoss = stage.BossFlag == 1;
            var size = isBoss ? _bossSize : 1;
            curStageDic[node.Owner.GetComponent<Collider>()!] = stage.StageId;
            signs.Add((stage.StageId, node.Position + (_sign * size)));
            Paint(node.Find("Land")!, look.Land);
            Paint(node.Find("Trees")!, look.Trees[i % look.Trees.Length]);
            Paint(node.Find("OtherTrees")!, look.Trees[(i + 1) % look.Trees.Length]);
            var changesHands = isNew && stage.StageId == won;
            var isOwn = stage.StageId <= won && !changesHands;
            var own = $"Own{(i % 2) + 1}";
            var enemy = isBoss ? "Boss" : $"Enemy{(i % 3) + 1}";
            node.Find(isOwn ? own : enemy)!.Owner.SetActive(true);
            if (!isOwn)
            {
                AddLeader(node.Find("Leader")!, stage.RoleAvatar);
            }
            if (changesHands)
            {
                StartRoutine(ChangeHands(node, enemy, own, size));
            }
            if (stage.StageId == next)
            {
                (_next, _nextHeight) = (node, isBoss ? 9.5f : 5);
                node.Find("Next")!.Owner.SetActive(true);
            }
            StartRoutine(Appear(node, i, size, rises ? appears : isOwn ? isHeld : 0));
            if (i > 0)
            {
                AddPath(PlaceOf(i - 1, stages.Count), place, size, stages[i - 1].StageId <= won);
            }
        }
        Signs = signs;
        if (!rises)
        {
            SoundController.singleton.PlaySound(islandsCome, _map);
        }
        Send_UIShowCtrl_Msg(true);
    }

    /// <summary>The page over the map comes or goes.</summary>
    public static void Send_UIShowCtrl_Msg(bool isShown) =>
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_KingExpedtion_UIShowControl, 0, isShown);

    /// <param name="stage">-1 for none.</param>
    private static void Send_GetBossClick_Msg(int stage) =>
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_KingExpedtion_GetBossClick, 0, stage);

    public void Close()
    {
        StopRoutines();
        curStageDic.Clear();
        Signs = [];
        if (_map != null)
        {
            ShineOn(Light.Sun);
            HideSky();
        }
        Destroy(_map);
        _map = null;
        _next = null;
        SceneController.Close(this);
    }

    /// <summary>Where the next stage is seen in the interface. Null when there is none.</summary>
    public Vector2? GetPositionUI()
    {
        return _next == null ? null : UIMgr.instance.GetUIPosition(_next.Position + new Vector3(0, _nextHeight, 0));
    }

    protected override void Frame()
    {
        var finger = UserInput.GetInstance();
        if (_map == null || !finger.mouseDown() || CameraMove.GetInstance().GetTouchUI())
        {
            return;
        }
        var point = finger.mousePostion(0);
        var isHit = Picking.Raycast(Camera.Main!.ScreenToRay(new Vector2(point.X, point.Y)), out var hit);
        Send_GetBossClick_Msg(isHit ? curStageDic.GetValueOrDefault(hit.Collider, -1) : -1);
    }

    private static Renderer? Sky => Camera.Main!.Transform.Find(CameraRig.Sky) is var sky && sky != null ? sky.Owner.GetComponent<Renderer>() : null;

    private void ShowSky(Chapter look)
    {
        BaseGround.ShowSky(Camera.Main!, true);
        if (Sky is var sky && sky != null)
        {
            _usualSky = sky.SharedMaterial;
            _sky = new Material(Shader.Find("Sky")!);
            _sky.SetColor(_skyTop, look.SeaFar);
            _sky.SetColor(_skyBottom, look.SeaNear);
            sky.SharedMaterial = _sky;
        }
    }

    /// <summary>A battle that has begun in the meantime has a sky of its own already.</summary>
    private void HideSky()
    {
        if (Sky is var sky && sky != null && sky.SharedMaterial == _sky)
        {
            sky.SharedMaterial = _usualSky;
        }
    }

    private static void Paint(Transform part, Color color)
    {
        var values = new PropertyBlock();
        values.SetColor(_color, color);
        part.Owner.GetComponentsInChildren<Renderer>().ForEach(renderer => renderer.SetPropertyBlock(values));
    }

    /// <summary>Whoever holds the island stands before his house.</summary>
    private static void AddLeader(Transform place, int hero)
    {
        if (ResourcesMgr.GetInstance().GetHeroAssetInfo(hero) is { } figure)
        {
            ResourcesManager.Instance.Instantiate(figure, place, false);
        }
    }

    private static void ShineOn(Color color)
    {
        if (Light.Main is var sun && sun != null)
        {
            sun.Color = color;
        }
    }

    /// <summary>From left to right, winding.</summary>
    private static Vector3 PlaceOf(int index, int count)
    {
        const float width = 48;
        var way = count < 2 ? 0.5f : (float)index / (count - 1);
        return new Vector3((way - 0.5f) * width, 0, (index % 2 == 0 ? -5 : 4.4f) + (1.3f * MathF.Sin(index * 2.3f)));
    }

    /// <param name="isOpen">The player has come this way: he has built a bridge.</param>
    private void AddPath(Vector3 from, Vector3 to, float size, bool isOpen)
    {
        const float plank = 1;
        const float buoys = 1.7f;
        const float arch = 0.5f;
        var way = to - from;
        var length = way.Length() - _reach - (_reach * size);
        var pieces = Math.Max(1, (int)MathF.Ceiling(length / (isOpen ? plank : buoys)));
        for (var i = 0; i < pieces; i++)
        {
            var part = (i + 0.5f) / pieces;
            var piece = Make(_step, from + (Vector3.Normalize(way) * (_reach + (part * length))) + new Vector3(0, isOpen ? arch * MathF.Sin(part * MathF.PI) : 0, 0));
            piece.LocalEulerAngles = new Vector3(0, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0);
            piece.Find(isOpen ? "Bridge" : "Buoy")!.Owner.SetActive(true);
        }
    }

    private Transform Make(int node, Vector3 place)
    {
        var made = ResourcesMgr.GetGrid(node, _map!.Transform).Transform;
        made.LocalPosition = place;
        return made;
    }

    /// <summary>The stage just won gets the player's flag before his eyes.</summary>
    private static IEnumerator ChangeHands(Transform stage, string before, string after, float size)
    {
        const int taken = 378;
        yield return Wait.Seconds(1.3f);
        stage.Find(before)!.Owner.SetActive(false);
        stage.Find("Leader")!.Owner.SetActive(false);
        stage.Find(after)!.Owner.SetActive(true);
        stage.LocalScale = new Vector3(0.6f * size);
        stage.TweenScale(size, 0.4f).SetEase(Ease.OutBack);
        SoundController.singleton.PlaySound(taken, stage.Owner);
    }

    private IEnumerator Sink(Func<bool> isSeen, Action whenGone)
    {
        const float toChangeHands = 1.9f;
        const float toSee = 0.5f;
        yield return Wait.Seconds(toChangeHands);
        while (!isSeen())
        {
            yield return null;
        }
        yield return Wait.Seconds(toSee);
        Send_UIShowCtrl_Msg(false);
        var islands = curStageDic.Keys.Select(static touched => touched.Transform).ToHashSet();
        Signs = [];
        curStageDic.Clear();
        var map = _map!.Transform;
        var delay = 0f;
        for (var i = 1; i < map.ChildCount; i++) // the first is the sea
        {
            var isIsland = islands.Contains(map.Child(i));
            delay += isIsland ? _each : 0;
            StartRoutine(Fall(map.Child(i), delay, isIsland));
        }
        yield return Wait.Seconds(delay + _falls);
        whenGone();
    }

    private static IEnumerator Fall(Transform part, float delay, bool isIsland)
    {
        const int falls = 527;
        const float depth = 14;
        yield return Wait.Seconds(delay);
        part.TweenLocalPosition(1, -depth, _falls).SetEase(Ease.InSine);
        if (isIsland)
        {
            SoundController.singleton.PlaySound(falls, part.Owner);
        }
    }

    /// <summary>One after the other.</summary>
    /// <param name="sound">0 for none.</param>
    private static IEnumerator Appear(Transform stage, int index, float size, int sound)
    {
        stage.LocalScale = default;
        yield return Wait.Seconds(0.2f + (index * _each));
        stage.TweenScale(size, 0.35f).SetEase(Ease.OutBack);
        if (sound != 0)
        {
            SoundController.singleton.PlaySound(sound, stage.Owner);
        }
    }

    /// <param name="SeaFar">At the upper edge of the picture.</param>
    private sealed record Chapter(Color Sun, Color Land, Color SeaFar, Color SeaNear, Color[] Trees)
    {
        public Chapter(Color sun, string land, string seaFar, string seaNear, params string[] trees)
            : this(sun, Color.Parse(land), Color.Parse(seaFar), Color.Parse(seaNear), Array.ConvertAll(trees, Color.Parse))
        {
        }
    }
}
