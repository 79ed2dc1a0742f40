using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>
/// A behaviour as boxes, with lines to those that follow. A touched box can be told other things, lead somewhere else, or go; a
/// new one comes behind it. The first box is the behaviour itself.
/// </summary>
public sealed class BevCanvas : Component
{
    private const string _option = "option";

    private static readonly Vector2 _step = new(216, -46);
    private static readonly Color _chosenColor = Color.Parse("#FFC93C");

    private static readonly E_NodeType[] _kinds = Enum.GetValues<E_NodeType>();
    private static readonly string[] _aboutBehaviour = [nameof(Bev.BevID), nameof(Bev.Name), nameof(Bev.Interruptable), nameof(Bev.ShowType)];

    private readonly List<SceneObject> _drawn = [];
    private readonly Dictionary<int, Vector2> _places = [];
    private BevFlowScript _graph = null!;
    private SkillStartEvent _head = null!;

    /// <summary>Null for the behaviour itself.</summary>
    private SkillFlowNode? _chosen;
    private bool _isLinking;
    private int _rows;

    /// <summary>There is another behaviour, or one has another name.</summary>
    public Action<SkillStartEvent>? HeadsChanged { get; set; }

    private Transform Panel => Transform.Parent!.Parent!;

    /// <summary>Which of its outputs leads to the next box.</summary>
    private int Way => Find<Dropdown>("dp_Way").Value;

    /// <summary>What can be said now; null when nothing can.</summary>
    private string? ChosenInput => Find<Dropdown>("dp_Input") is var inputs && inputs.Value < inputs.Options.Count ? inputs.Options[inputs.Value] : null;

    public void Show(BevFlowScript graph, SkillStartEvent head)
    {
        (_graph, _head) = (graph, head);
        Choose(null);
    }

    protected override void Created()
    {
        Find<Dropdown>("dp_Kind").SetOptions(_kinds.Select(static kind => kind.ToString()));
        Find<Dropdown>("dp_Input").Changed.Add(_ => ShowValue());
        Find<InputField>("input_Value").Ended.Add(Say);
        Find<Button>("btn_Add").Clicked.Add(() => Add(_kinds[Find<Dropdown>("dp_Kind").Value]));
        Find<Button>("btn_Link").Clicked.Add(() => _isLinking = true);
        Find<Button>("btn_Remove").Clicked.Add(Remove);
    }

    private void Add(E_NodeType type)
    {
        if (type == E_NodeType.SkillStart)
        {
            HeadsChanged?.Invoke(_graph.AddBehaviour());
            return;
        }
        var added = _graph.Add(type);
        Link(added);
        Choose(added);
    }

    private void Remove()
    {
        if (_chosen == null)
        {
            MessagePanelMgr.GetInstance().Ask($"Remove the whole behaviour {_head.Bev.BevID}?", () =>
            {
                if (_graph.Remove(_head))
                {
                    HeadsChanged?.Invoke(_graph.GetBevsStartNodes()[0]);
                }
            });
        }
        else if (_graph.Remove(_chosen))
        {
            Choose(null);
        }
    }

    private T Find<T>(string control) where T : class => Panel.DeepFindComponent<T>(control)!;

    private void OnTouched(SkillFlowNode? node)
    {
        if (_isLinking && node != null)
        {
            Link(node);
            node = _chosen;
        }
        Choose(node);
    }

    private void Link(SkillFlowNode next)
    {
        if (_chosen == null)
        {
            BevFlowScript.Link(_head, next, Way);
            return;
        }
        BevFlowScript.Link(_chosen, next, Way);
    }

    private void Choose(SkillFlowNode? node)
    {
        (_chosen, _isLinking) = (node, false);
        var kind = node == null ? null : NodeKind.Find(node.GetNodeType);
        var inputs = node == null ? _aboutBehaviour : kind?.InputsOf(node.Node.NodeType).Select(static input => input.Id) ?? [];
        Find<Dropdown>("dp_Way").SetOptions(node?.Outputs ?? _head.Outputs);
        Find<Dropdown>("dp_Way").SetQuietly(0);
        Find<Dropdown>("dp_Input").SetOptions(kind?.HasOptions == true ? inputs.Prepend(_option) : inputs);
        ShowValue();
        Draw();
    }

    private void ShowValue() => Find<InputField>("input_Value").SetQuietly(
        ChosenInput is not { } input ? ""
        : _chosen == null ? _head.Get(input)
        : input == _option ? _chosen.Node.NodeType.ToString()
        : _chosen.Node.RefList.Find(said => said.Name == input)?.Value ?? "");

    /// <summary>What is said to the chosen action. An option is a number.</summary>
    private void Say(string value)
    {
        if (ChosenInput is not { } input)
        {
            return;
        }
        if (_chosen == null)
        {
            _head.Set(input, value);
            HeadsChanged?.Invoke(_head);
            return;
        }
        if (input == _option)
        {
            SkillFlowNode.Change(_chosen.Node, value.ToInt(_chosen.Node.NodeType));
            Choose(_chosen);
            return;
        }
        _chosen.Node.RefList.RemoveAll(said => said.Name == input);
        _chosen.Node.RefList.Add(new() { Name = input, Value = value });
        Find<Dropdown>("dp_Way").SetOptions(_chosen.Outputs);
        Draw();
    }

    private void Draw()
    {
        _drawn.ForEach(Destroy);
        _drawn.Clear();
        _places.Clear();
        _rows = 0;
        AddBox(null, Vector2.Zero);
        foreach (var id in _head.Bev.StartIDs.Concat(_head.Bev.TickIDs).Concat(_head.Bev.InterruptIDs))
        {
            AddWay(id, Vector2.Zero);
        }
        var columns = _places.Values.Select(static place => place.X).DefaultIfEmpty().Max() + 1;
        ((RectTransform)Transform).SizeDelta = new Vector2(columns, Math.Max(_rows, 1)) * Vector2.Abs(_step); // what has no room is scrolled to
    }

    /// <summary>A node is right of the first that leads to it, the further ones below each other.</summary>
    private void AddWay(int id, Vector2 from)
    {
        if (_graph.Find(id) is not { } node)
        {
            return;
        }
        if (_places.TryGetValue(id, out var known))
        {
            AddLine(from, known);
            return;
        }
        var place = _places[id] = new Vector2(from.X + 1, _rows);
        AddLine(from, place);
        AddBox(node, place);
        var isLast = true;
        foreach (var next in (node.Node.NextList ?? []).SelectMany(static way => way.NextIDs).Where(next => _graph.Find(next) != null))
        {
            AddWay(next, place);
            isLast = false;
        }
        _rows += isLast ? 1 : 0;
    }

    private void AddBox(SkillFlowNode? node, Vector2 place)
    {
        var box = AddCopy("GO_Node", place * _step);
        box.Name = $"Node_{node?.Node.ID ?? 0}";
        var label = box.Transform.DeepFindComponent<Label>("txt_Node")!;
        label.Text = node?.name ?? _head.name;
        label.Color = node == _chosen ? _chosenColor : label.Color;
        box.GetComponent<Button>()!.Clicked.Add(() => OnTouched(node));
    }

    /// <summary>From the right edge of a box to the left edge of another.</summary>
    private void AddLine(Vector2 from, Vector2 to)
    {
        var box = ((RectTransform)Transform.Find("GO_Node")!).Rect.Size;
        var start = (from * _step) + new Vector2(box.X, -box.Y / 2);
        var way = (to * _step) - new Vector2(0, box.Y / 2) - start;
        var line = (RectTransform)AddCopy("GO_Line", start).Transform;
        line.Pivot = new Vector2(0, 0.5f);
        line.SizeDelta = line.SizeDelta with { X = way.Length() };
        line.LocalEulerAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
    }

    private SceneObject AddCopy(string template, Vector2 place)
    {
        var copy = SceneObject.Instantiate(Transform.Find(template)!.Owner, Transform);
        ((RectTransform)copy.Transform).AnchoredPosition = place;
        copy.SetActive(true);
        _drawn.Add(copy);
        return copy;
    }
}
