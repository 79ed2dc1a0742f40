using System.Text.RegularExpressions;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>
/// A node of a behaviour, for the behaviour editor. A behaviour is what a skill or buff looks like in battle. Many kinds of nodes have options, which need
/// different inputs.
/// </summary>
public sealed class SkillFlowNode(BevFlowScript graph, ActionNode node)
{
    /// <summary>The node as it stands in the design table.</summary>
    public ActionNode Node => node;

    /// <summary>The kind of node, such as a movement.</summary>
    public E_NodeType GetNodeType => (E_NodeType)node.Action;

    /// <summary>The number of the selected option. Despite its name, <see cref="ActionNode.NodeType"/> isn't the kind of node.</summary>
    private int Option => node.NodeType;

    /// <summary>The inputs and options that the node can have; null for the end of a behaviour, and for nodes that only provide a value.</summary>
    private NodeKind? Kind => NodeKind.Find(GetNodeType);

    /// <summary>A short description of what the node does.</summary>
    public string name => Kind is { } kind ? Regex.Replace(kind.Title, @"\{(\w+)\}", part => GetInputText(part.Groups[1].Value, kind)) : "➹ Skill End";

    /// <summary>Names of the outputs; empty if nothing can follow the node.</summary>
    public IEnumerable<string> Outputs => GetNodeType switch
    {
        E_NodeType.SkillEnd or E_NodeType.Animation or E_NodeType.MaterialEffect => [],
        E_NodeType.DTAnimation => ["Next", .. AnimationEvents.Select(static (_, index) => $"DT_{index + 1}")], // an animation with events, each with its own output
        _ => ["Next"],
    };

    /// <summary>The events during the animation: the times at which other nodes can start.</summary>
    private string[] AnimationEvents =>
        (node.RefList.Find(static input => input.Name == "eventSet")?.Value ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Creates a node whose inputs have their default values.</summary>
    public static ActionNode New(int id, E_NodeType type)
    {
        const string actionType = "F"; // "V" would be a node that only provides a value
        const int noNextNode = -1;
        var action = new ActionNode { ID = id, Type = actionType, Action = (int)type, NextList = [new() { NextIDs = [noNextNode] }], RefList = [], value = new() };
        Change(action, NodeKind.Find(type)?.DefaultOption ?? 0);
        return action;
    }

    /// <summary>
    /// Changes the option of a node, and with it the inputs. Inputs that the user has edited keep their values if the new option has them too.
    /// </summary>
    public static void Change(ActionNode node, int option)
    {
        if (NodeKind.Find((E_NodeType)node.Action) is not { } kind)
        {
            return; // the end of a behaviour has neither options nor inputs
        }
        var oldDefaults = kind.InputsOf(node.NodeType).ToDictionary(static input => input.Id, static input => input.Default);
        var editedInputs = node.RefList.FindAll(input => input.Value != oldDefaults.GetValueOrDefault(input.Name));
        node.NodeType = option;
        node.RefList = [];
        foreach (var input in kind.InputsOf(option))
        {
            if (editedInputs.Find(edited => edited.Name == input.Id) is { } kept)
            {
                node.RefList.Add(kept);
            }
            else if (input.Default != null)
            {
                node.RefList.Add(new Ref { Name = input.Id, Value = input.Default });
            }
        }
    }

    /// <summary>Starts the node, and later the nodes that follow.</summary>
    /// <param name="flow">The values that all nodes of the running behaviour share, by name.</param>
    public void Execute(Dictionary<string, object?> flow)
    {
        if (GetNodeType == E_NodeType.SkillEnd)
        {
            Start([], flow, _ => EndBehaviour());
            return;
        }
        var inputs = ReadInputs(flow);
        BevViewer.Increase(flow); // counts the nodes that are playing
        Start(inputs, flow, OnReport);

        void OnReport(FinishedCallBackParams report)
        {
            var isTemporary = InternalProcessSys.ReadParameter<float>(inputs, "autoDestroyTimer") > 0;
            StoreResult(flow, report, isTemporary);
            var output = report.idx; // 0 for the end of the node, other numbers for the events
            graph.Enter(node.NextList?.ElementAtOrDefault(output)?.NextIDs, flow); // starts the nodes that follow
            if (output == 0)
            {
                BevViewer.Decrease(flow);
            }
        }
    }

    /// <summary>Returns the values of the node's inputs, by name. The option is one of them, because battles read it like an input.</summary>
    private Dictionary<string, object?> ReadInputs(Dictionary<string, object?> flow)
    {
        const string optionInput = "eFunction";
        var values = new Dictionary<string, object?>();
        // Leaves out the option of a condition. The condition then counts as true, so that the editor also plays the nodes after it.
        var isCondition = GetNodeType == E_NodeType.ConditionBranch;
        if (!isCondition && Kind is { HasOptions: true })
        {
            values[optionInput] = Option;
        }
        if (GetNodeType == E_NodeType.Create)
        {
            // The created entity is on the player's side.
            (values["level"], values["eMarchingType"], values["eDir"], values["eCampSide"]) = (1, E_MarchingType.Ground, E_Direction.Middle, E_CampSide.Player_Side);
        }
        foreach (var input in node.RefList ?? [])
        {
            var isFixed = input.ID < 0; // otherwise, the value comes from the node with this id
            values[input.Name] = isFixed ? input.Value : flow.GetValueOrDefault(graph.Find(input.ID)?.Node.value.KeyName ?? "");
        }
        return values;
    }

    /// <summary>Lets the battle carry out the node in its next tick.</summary>
    /// <param name="onReport">Called when the node ends, and at each event during its animation.</param>
    private void Start(Dictionary<string, object?> inputs, Dictionary<string, object?> flow, Action<FinishedCallBackParams> onReport) =>
        InternalNodeFactory.GetInternalNode(GetNodeType, inputs, flow, onReport, E_BevNodeSource.Editor);

    private string GetInputText(string inputName, NodeKind kind)
    {
        if (inputName != "option")
        {
            return node.RefList?.Find(input => input.Name == inputName)?.Value ?? "";
        }
        return kind.OptionEnum == null ? Option.ToString() : Enum.GetName(kind.OptionEnum, Option) ?? "";
    }

    private void EndBehaviour()
    {
        Log.Info("One Test Skill END");
        graph.Stop(isSuccess: true);
    }

    /// <summary>Stores what a node has created or found, and removes destroyed entities.</summary>
    /// <param name="isTemporary">Whether an entity that the node has created disappears after some time.</param>
    private static void StoreResult(Dictionary<string, object?> flow, FinishedCallBackParams report, bool isTemporary)
    {
        switch (report.Obj)
        {
            case Entity entity when entity.Get<Comp_Entity>() is { MarkID: > 0 } created:
                InternalProcessSys.AddNewEntity(flow, created.Name, created.MarkID);
                if (isTemporary)
                {
                    BevViewer.MarkTemporary(flow, created.Name);
                }
                break;
            case string name: // of a destroyed entity
                InternalProcessSys.RemoveDestroyedEntity(flow, name);
                break;
            case float randomNumber:
                flow["Random"] = randomNumber;
                break;
            case (string name, Vector3 point): // the point where a missile hits an entity
                flow[name] = point;
                break;
        }
    }
}
