using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>
/// The part of the behaviour editor that shows a behaviour as boxes, connected by lines. The first box is the behaviour's head, the others are its nodes.
/// </summary>
public sealed class BevCanvas : GraphCanvas
{
    /// <summary>Id of the head's box. The other boxes have the ids of their nodes.</summary>
    private const int _headId = 0;

    /// <summary>Name of a node's option in the list of inputs. The option is a number that selects a variant of the node.</summary>
    private const string _option = "option";

    private static readonly E_NodeType[] _nodeTypes = Enum.GetValues<E_NodeType>();
    private static readonly string[] _headInputs = [nameof(Bev.BevID), nameof(Bev.Name), nameof(Bev.Interruptable), nameof(Bev.ShowType)];

    /// <summary>All behaviours of the selected category.</summary>
    private BevFlowScript _graph = null!;

    /// <summary>The head of the shown behaviour.</summary>
    private SkillStartEvent _head = null!;

    /// <summary>The selected node; null if the head is selected.</summary>
    private SkillFlowNode? _selectedNode;

    /// <summary>Whether the next click on a box links the selected box to it.</summary>
    private bool _isLinking;

    /// <summary>Called when a behaviour was added or removed, or its head was changed. The argument is the head of the behaviour to show.</summary>
    public Action<SkillStartEvent>? HeadsChanged { get; set; }

    /// <summary>Index of the output at which new links begin. Outputs are the moments at which other nodes can start.</summary>
    private int SelectedOutput => Find<Dropdown>("dp_Way").Value;

    /// <summary>Name of the selected input, whose value can be edited; null if there is none.</summary>
    private string? SelectedInput => Find<Dropdown>("dp_Input") is var inputs && inputs.Value < inputs.Options.Count ? inputs.Options[inputs.Value] : null;

    public void Show(BevFlowScript graph, SkillStartEvent head)
    {
        (_graph, _head) = (graph, head);
        Select(null);
    }

    protected override void Created()
    {
        Find<Dropdown>("dp_Kind").SetOptions(_nodeTypes.Select(static type => type.ToString()));
        Find<Dropdown>("dp_Input").Changed.Add(_ => ShowValue());
        Find<InputField>("input_Value").Ended.Add(SetValue);
        Find<Button>("btn_Add").Clicked.Add(() => Add(_nodeTypes[Find<Dropdown>("dp_Kind").Value]));
        Find<Button>("btn_Link").Clicked.Add(() => _isLinking = true);
        Find<Button>("btn_Remove").Clicked.Add(Remove);
    }

    /// <summary>Adds a node that follows the selected box, or a new behaviour if the type is <see cref="E_NodeType.SkillStart"/>.</summary>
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
        Select(added);
    }

    private void Remove()
    {
        if (_selectedNode == null)
        {
            MessagePanelMgr.GetInstance().Ask($"Remove the whole behaviour {_head.Bev.BevID}?", () =>
            {
                if (_graph.Remove(_head)) // false if it is the only behaviour
                {
                    HeadsChanged?.Invoke(_graph.GetBevsStartNodes()[0]);
                }
            });
        }
        else if (_graph.Remove(_selectedNode)) // false for the only node of the type SkillEnd
        {
            Select(null);
        }
    }

    protected override string? GetTitle(int id) => id == _headId ? _head.name : _graph.Find(id)?.name;

    protected override IEnumerable<int> GetNext(int id) => id == _headId
        ? _head.Bev.StartIDs.Concat(_head.Bev.TickIDs).Concat(_head.Bev.InterruptIDs)
        : (_graph.Find(id)!.Node.NextList ?? []).SelectMany(static next => next.NextIDs);

    protected override bool IsHighlighted(int id) => id == (_selectedNode?.Node.ID ?? _headId);

    protected override void OnClicked(int id)
    {
        var node = _graph.Find(id);
        if (_isLinking && node != null)
        {
            Link(node);
            node = _selectedNode;
        }
        Select(node);
    }

    /// <summary>Links the selected box to a node. If they are already linked, removes the link.</summary>
    private void Link(SkillFlowNode next)
    {
        if (_selectedNode == null)
        {
            BevFlowScript.ToggleLink(_head, next, SelectedOutput);
            return;
        }
        BevFlowScript.ToggleLink(_selectedNode, next, SelectedOutput);
    }

    /// <summary>Selects a node, or the head if the argument is null.</summary>
    private void Select(SkillFlowNode? node)
    {
        (_selectedNode, _isLinking) = (node, false);
        var kind = node == null ? null : NodeKind.Find(node.GetNodeType);
        // The inputs depend on the option, which the table calls NodeType.
        var inputs = node == null ? _headInputs : kind?.InputsOf(node.Node.NodeType).Select(static input => input.Id) ?? [];
        Find<Dropdown>("dp_Way").SetOptions(node?.Outputs ?? _head.Outputs);
        Find<Dropdown>("dp_Way").SetQuietly(0);
        Find<Dropdown>("dp_Input").SetOptions(kind?.HasOptions == true ? inputs.Prepend(_option) : inputs);
        ShowValue();
        Draw();
    }

    private void ShowValue() => Find<InputField>("input_Value").SetQuietly(GetValue());

    /// <summary>Returns the value of the selected input; empty if there is none.</summary>
    private string GetValue()
    {
        if (SelectedInput is not { } input)
        {
            return "";
        }
        if (_selectedNode == null)
        {
            return _head.Get(input);
        }
        return input == _option ? _selectedNode.Node.NodeType.ToString() : _selectedNode.Node.RefList.Find(reference => reference.Name == input)?.Value ?? "";
    }

    /// <summary>Sets the selected input of the selected box. An option stays as it is if the new value isn't a number.</summary>
    private void SetValue(string value)
    {
        if (SelectedInput is not { } input || value == GetValue()) // the text field was only clicked
        {
            return;
        }
        if (_selectedNode == null)
        {
            _head.Set(input, value);
            HeadsChanged?.Invoke(_head);
            return;
        }
        if (input == _option)
        {
            SkillFlowNode.Change(_selectedNode.Node, value.ToInt(_selectedNode.Node.NodeType));
            Select(_selectedNode);
            return;
        }
        _selectedNode.Node.RefList.RemoveAll(reference => reference.Name == input);
        _selectedNode.Node.RefList.Add(new() { Name = input, Value = value });
        Find<Dropdown>("dp_Way").SetOptions(_selectedNode.Outputs);
        Draw();
    }

    private void Draw() => Draw(_headId);
}
