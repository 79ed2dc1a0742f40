using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>
/// Shows a behaviour as boxes, with lines to the boxes that follow. The first box is the behaviour itself, the others are its
/// actions. The selected box can be changed, linked or removed, and a new action is added behind it.
/// </summary>
public sealed class BevCanvas : GraphCanvas
{
    /// <summary>Id of the box for the behaviour itself. The boxes of the actions have the ids of their nodes.</summary>
    private const int _behaviourNode = 0;

    /// <summary>Name of an action's option in the list of inputs. The option is a number that selects a variant of the action.</summary>
    private const string _option = "option";

    private static readonly E_NodeType[] _kinds = Enum.GetValues<E_NodeType>();
    private static readonly string[] _behaviourInputs = [nameof(Bev.BevID), nameof(Bev.Name), nameof(Bev.Interruptable), nameof(Bev.ShowType)];

    private BevFlowScript _graph = null!;

    /// <summary>The start of the shown behaviour.</summary>
    private SkillStartEvent _head = null!;

    /// <summary>The selected action; null if the behaviour itself is selected.</summary>
    private SkillFlowNode? _chosen;

    /// <summary>Whether the next click on a box links the selected box to it.</summary>
    private bool _isLinking;

    /// <summary>Called when a behaviour was added, removed or changed. The argument is the behaviour to show.</summary>
    public Action<SkillStartEvent>? HeadsChanged { get; set; }

    /// <summary>Index of the output at which new links begin.</summary>
    private int ChosenOutput => Find<Dropdown>("dp_Way").Value;

    /// <summary>Name of the input whose value can be edited; null if there is none.</summary>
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
        Find<InputField>("input_Value").Ended.Add(SetValue);
        Find<Button>("btn_Add").Clicked.Add(() => Add(_kinds[Find<Dropdown>("dp_Kind").Value]));
        Find<Button>("btn_Link").Clicked.Add(() => _isLinking = true);
        Find<Button>("btn_Remove").Clicked.Add(Remove);
    }

    /// <summary>Adds an action behind the selected box, or a new behaviour if the type is <see cref="E_NodeType.SkillStart"/>.</summary>
    private void Add(E_NodeType type)
    {
        if (type == E_NodeType.SkillStart)
        {
            var head = _graph.AddBehaviour();
            HeadsChanged?.Invoke(head);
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
                if (_graph.Remove(_head)) // false if it is the only behaviour
                {
                    HeadsChanged?.Invoke(_graph.GetBevsStartNodes()[0]);
                }
            });
        }
        else if (_graph.Remove(_chosen)) // false if it is the only action that can end the behaviour
        {
            Choose(null);
        }
    }

    protected override string? GetTitle(int node) => node == _behaviourNode ? _head.name : _graph.Find(node)?.name;

    protected override IEnumerable<int> GetNext(int node) => node == _behaviourNode
        ? _head.Bev.StartIDs.Concat(_head.Bev.TickIDs).Concat(_head.Bev.InterruptIDs)
        : (_graph.Find(node)!.Node.NextList ?? []).SelectMany(static next => next.NextIDs);

    protected override bool IsChosen(int node) => node == (_chosen?.Node.ID ?? _behaviourNode);

    protected override void OnClicked(int id)
    {
        var node = _graph.Find(id);
        if (_isLinking && node != null)
        {
            Link(node);
            node = _chosen;
        }
        Choose(node);
    }

    /// <summary>Links the selected box to an action. If they are already linked, removes the link.</summary>
    private void Link(SkillFlowNode next)
    {
        if (_chosen == null)
        {
            BevFlowScript.Link(_head, next, ChosenOutput);
            return;
        }
        BevFlowScript.Link(_chosen, next, ChosenOutput);
    }

    /// <summary>Selects an action, or the behaviour itself if the argument is null.</summary>
    private void Choose(SkillFlowNode? node)
    {
        (_chosen, _isLinking) = (node, false);
        var kind = node == null ? null : NodeKind.Find(node.GetNodeType);
        // The inputs depend on the option, which the table calls NodeType.
        var inputs = node == null ? _behaviourInputs : kind?.InputsOf(node.Node.NodeType).Select(static input => input.Id) ?? [];
        Find<Dropdown>("dp_Way").SetOptions(node?.Outputs ?? _head.Outputs);
        Find<Dropdown>("dp_Way").SetQuietly(0);
        Find<Dropdown>("dp_Input").SetOptions(kind?.HasOptions == true ? inputs.Prepend(_option) : inputs);
        ShowValue();
        Draw();
    }

    private void ShowValue() => Find<InputField>("input_Value").SetQuietly(GetValue());

    /// <summary>Returns the value of the chosen input; empty if there is none.</summary>
    private string GetValue()
    {
        if (ChosenInput is not { } input)
        {
            return "";
        }
        if (_chosen == null)
        {
            return _head.Get(input);
        }
        return input == _option ? _chosen.Node.NodeType.ToString() : _chosen.Node.RefList.Find(reference => reference.Name == input)?.Value ?? "";
    }

    /// <summary>Sets the chosen input of the selected box. The option of an action has to be a number.</summary>
    private void SetValue(string value)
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
        _chosen.Node.RefList.RemoveAll(reference => reference.Name == input);
        _chosen.Node.RefList.Add(new() { Name = input, Value = value });
        Find<Dropdown>("dp_Way").SetOptions(_chosen.Outputs);
        Draw();
    }

    private void Draw() => Draw(_behaviourNode);
}
