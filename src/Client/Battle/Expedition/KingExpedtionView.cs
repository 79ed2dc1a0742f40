using System.Collections;
using Vantor.Controller.Sound;
using Vantor.Game.GameResources;
using Vantor.Sys.KingExpedition;

namespace Vantor.Game.Map;

/// <summary>The expedition on the main camera: a chapter's stages along a path, with the player's flag on those that he has won.</summary>
public sealed class KingExpedtionView : Component
{
    private const int _mark = 2207;
    private const int _stage = 3100;
    private const int _step = 3101;

    /// <summary>The stages lie across the middle of an island.</summary>
    private static readonly Vector3 _place = new(45, -0.4f, 45);
    private static readonly Vector3 _camera = new(45, 63, -32);
    private static readonly Vector3 _sign = new(0, 0, -4.2f);
    private static readonly Rect _meadow = new(9, 22, 42, 16);

    private readonly Dictionary<Collider, int> _touched = [];
    private readonly List<(int Stage, Vector3 Place)> _signs = [];
    private HomeLand? _land;
    private SceneObject? _map;
    private Transform? _next;

    /// <summary>The time of the day and the season in each chapter, one after the other.</summary>
    private static readonly (Color Sun, Color[]? Trees)[] _chapters =
    [
        (Light.Sun, null),
        (new(1.9f, 0.72f, 0.2f), Season("#E5A23B", "#D9772E", "#C9543F", "#8FA84B")), // autumn
        (new(0.7f, 1, 1.6f), Season("#E8F1F7", "#D3E4EF", "#BFD6E6", "#4B8A7A")), // snow
        (new(1.3f, 1.1f, 2), Season("#F4B6CC", "#F7CBDA", "#EE9DBB", "#9CCB6A")), // blossom
        (new(1.7f, 0.42f, 0.3f), Season("#7A3B3B", "#96463B", "#5E3540", "#E5A23B")), // embers
        (new(0.5f, 0.3f, 0.7f), Season("#5C4FA0", "#4A6FB0", "#7B5CB8", "#8FD0D8")), // night
    ];

    /// <summary>A finger has touched a stage, or 0 for the ground.</summary>
    public event Action<int>? StageTouched;

    public static KingExpedtionView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<KingExpedtionView>();

    /// <param name="won">The last stage that the player has won, or 0.</param>
    /// <param name="next">The stage to be fought next, or 0.</param>
    /// <param name="isNew">The player hasn't seen yet that he has won.</param>
    public void Open(ChapterInfo chapter, int won, int next, bool isNew)
    {
        Close();
        SceneController.Open(this, CameraRules.Still);
        BaseGround.ShowSky(Camera.Main!, true);
        CameraMove.GetInstance().setCameraPosition(_camera, new Vector3(40, 0, 0));

        var (sun, trees) = _chapters[(KingExpeditionSys.ChapterOf(chapter.ExpStageInfoList.Keys.First()) - 1) % _chapters.Length];
        _land = BaseGround.Open(1) is var ground && ground != null ? ground.GetComponent<HomeLand>() : null;
        _land.Tell(land =>
        {
            land.Show(HomeLand.Meadow, trees);
            land.Clear(new MapGridData[0, 0], _meadow);
        });
        _map = new SceneObject("Expedition", new Transform());
        _map.Transform.Position = _place;
        ShineOn(sun);
        var stages = chapter.ExpStageInfoList.Values.ToList();
        for (var i = 0; i < stages.Count; i++)
        {
            var stage = stages[i];
            var place = PlaceOf(i, stages.Count);
            var node = Make(_stage, place);
            _touched[node.Owner.GetComponent<Collider>()!] = stage.StageId;
            _signs.Add((stage.StageId, node.Position + _sign));
            var changesHands = isNew && stage.StageId == won;
            var state = stage.StageId <= won && !changesHands ? "Own" : stage.BossFlag == 1 ? "Boss" : "Enemy";
            node.Find(state)!.Owner.SetActive(true);
            if (changesHands)
            {
                StartRoutine(ChangeHands(node, state));
            }
            if (stage.StageId == next)
            {
                _next = node;
                Make(_mark, place + new Vector3(0, 4, 0));
            }
            StartRoutine(Appear(node, i));
            if (i > 0)
            {
                AddPath(PlaceOf(i - 1, stages.Count), place);
            }
        }
    }

    public void Close()
    {
        StopRoutines();
        _touched.Clear();
        _signs.Clear();
        ShineOn(Light.Sun);
        Destroy(_map);
        if (SceneController.Live == this)
        {
            // A battle that has begun in the meantime uses the same ground.
            _land.Tell(static land => land.Owner.SetActive(false));
        }
        _land = null;
        _map = null;
        _next = null;
        SceneController.Close(this);
    }

    /// <summary>Where the next stage is seen in the interface. Null when there is none.</summary>
    public Vector2? GetPositionUI()
    {
        const float height = 5.5f;
        return _next == null ? null : UIMgr.instance.GetUIPosition(_next.Position + new Vector3(0, height, 0));
    }

    /// <summary>The stages, and where in the interface their signs belong.</summary>
    public IEnumerable<(int Stage, Vector2 Place)> GetSigns() => _signs.Select(static sign => (sign.Stage, UIMgr.instance.GetUIPosition(sign.Place)));

    protected override void Frame()
    {
        var finger = UserInput.GetInstance();
        if (_map == null || !finger.mouseDown() || CameraMove.GetInstance().GetTouchUI())
        {
            return;
        }
        var point = finger.mousePostion(0);
        var isHit = Picking.Raycast(Camera.Main!.ScreenToRay(new Vector2(point.X, point.Y)), out var hit);
        StageTouched?.Invoke(isHit ? _touched.GetValueOrDefault(hit.Collider) : 0);
    }

    private static Color[] Season(params string[] trees) => Array.ConvertAll(trees, Color.Parse);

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
        const float width = 52;
        var way = count < 2 ? 0.5f : (float)index / (count - 1);
        return new Vector3((way - 0.5f) * width, 0, MathF.Sin(index * 1.9f) * 6);
    }

    private void AddPath(Vector3 from, Vector3 to)
    {
        const float between = 1.5f;
        const float edge = 2.6f;
        var length = Vector3.Distance(from, to);
        for (var way = edge; way < length - edge + 0.5f; way += between)
        {
            Make(_step, Vector3.Lerp(from, to, way / length));
        }
    }

    private Transform Make(int node, Vector3 place)
    {
        var made = ResourcesManager.Instance.Instantiate(ResourcesMgr.GetInstance().GetNodeInfo(node), _map!.Transform, false)!.Transform;
        made.LocalPosition = place;
        return made;
    }

    /// <summary>The stage just won gets the player's flag before his eyes.</summary>
    private static IEnumerator ChangeHands(Transform stage, string before)
    {
        const int taken = 378;
        yield return Wait.Seconds(1.3f);
        stage.Find(before)!.Owner.SetActive(false);
        stage.Find("Own")!.Owner.SetActive(true);
        stage.LocalScale = new Vector3(0.6f);
        stage.TweenScale(1, 0.4f).SetEase(Ease.OutBack);
        SoundController.singleton.PlaySound(taken, stage.Owner);
    }

    /// <summary>One after the other.</summary>
    private static IEnumerator Appear(Transform stage, int index)
    {
        const int appears = 526;
        stage.LocalScale = default;
        yield return Wait.Seconds(0.2f + (index * 0.06f));
        stage.TweenScale(1, 0.35f).SetEase(Ease.OutBack);
        SoundController.singleton.PlaySound(appears, stage.Owner);
    }
}
