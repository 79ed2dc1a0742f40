using System.Text.RegularExpressions;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>An action in the graph of a behaviour. The viewer plays it directly, without the rules for behaviours in battles.</summary>
public sealed class SkillFlowNode(BevFlowScript graph, ActionNode node)
{
    public ActionNode Node => node;

    /// <summary>
    /// The kind of action. The field <see cref="ActionNode.NodeType"/> has another meaning: it is the action's option, the number of one of its variants.
    /// </summary>
    public E_NodeType GetNodeType => (E_NodeType)node.Action;

    /// <summary>A short description of what the action does.</summary>
    public string name => NodeKind.Find(GetNodeType) is { } kind ? Regex.Replace(kind.Title, @"\{(\w+)\}", part => GetInputText(part.Groups[1].Value, kind)) : "➹ Skill End";

    /// <summary>Names of the outputs: the end of the action, and the events during its animation. Empty if nothing can follow the action.</summary>
    public IEnumerable<string> Outputs => GetNodeType switch
    {
        E_NodeType.SkillEnd or E_NodeType.Animation or E_NodeType.MaterialEffect => [],
        E_NodeType.DTAnimation =>
        [
            "Next",
            .. (node.RefList.Find(static reference => reference.Name == "eventSet")?.Value ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(static (_, index) => $"DT_{index + 1}"),
        ],
        _ => ["Next"],
    };

    /// <summary>Creates an action whose inputs have their default values.</summary>
    public static ActionNode New(int id, E_NodeType type)
    {
        const string actionType = "F"; // "V" would be a variable
        const int noNextAction = -1;
        var action = new ActionNode { ID = id, Type = actionType, Action = (int)type, NextList = [new() { NextIDs = [noNextAction] }], RefList = [], value = new() };
        Change(action, NodeKind.Find(type)?.DefaultOption ?? 0);
        return action;
    }

    /// <summary>
    /// Changes the option of an action, and with it the inputs. Those that the new option has too keep the values that the user has set. All others get
    /// their new defaults.
    /// </summary>
    public static void Change(ActionNode node, int option)
    {
        var kind = NodeKind.Find((E_NodeType)node.Action);
        var oldDefaults = kind?.InputsOf(node.NodeType).ToDictionary(static input => input.Id, static input => input.Default) ?? [];
        node.NodeType = option;
        node.RefList = [.. from input in kind?.InputsOf(option) ?? []
            let reference = node.RefList.Find(reference => reference.Name == input.Id && reference.Value != oldDefaults.GetValueOrDefault(input.Id))
            where reference != null || input.Default != null
            select reference ?? new Ref { Name = input.Id, Value = input.Default! }];
    }

    /// <summary>Plays the action, then the actions that follow.</summary>
    /// <param name="flow">The values that all actions of the running behaviour share.</param>
    public void Execute(Dictionary<string, object?> flow)
    {
        if (GetNodeType == E_NodeType.SkillEnd)
        {
            InternalNodeFactory.GetInternalNode(GetNodeType, [], flow, _ => StopGraph(), E_BevNodeSource.Editor);
            return;
        }
        var parameters = new Dictionary<string, object?>();
        // Conditions get no option, which makes them always true, so that the viewer plays all actions.
        if (GetNodeType != E_NodeType.ConditionBranch && NodeKind.Find(GetNodeType) is { HasOptions: true })
        {
            parameters["eFunction"] = node.NodeType; // the option
        }
        // an input with an id takes its value from the node with this id
        foreach (var input in node.RefList ?? [])
        {
            parameters[input.Name] = input.ID < 0 ? input.Value : flow.GetValueOrDefault(graph.Find(input.ID)?.Node.value.KeyName ?? "");
        }
        BevViewer.Increase(flow); // counts the actions that are playing
        InternalNodeFactory.GetInternalNode(GetNodeType, parameters, flow, report =>
        {
            StoreResult(flow, report, InternalProcessSys.ReadParameter<float>(parameters, "autoDestroyTimer") > 0);
            graph.Enter(node.NextList?.ElementAtOrDefault(report.idx)?.NextIDs, flow);
            if (report.idx == 0) // the end of the action, not an event during its animation
            {
                BevViewer.Decrease(flow);
            }
        }, E_BevNodeSource.Editor);
    }

    private string GetInputText(string inputName, NodeKind kind)
    {
        if (inputName != "option")
        {
            return node.RefList?.Find(input => input.Name == inputName)?.Value ?? "";
        }
        return kind.Option == null ? node.NodeType.ToString() : Enum.GetName(kind.Option, node.NodeType) ?? "";
    }

    /// <summary>Stops the graph. Actions that are still playing aren't interrupted: the behaviour is over when the last one has ended.</summary>
    private void StopGraph()
    {
        Log.Info("One Test Skill END");
        graph.Stop(isSuccess: true);
    }

    /// <summary>Stores what an action has created or found, for the actions that follow.</summary>
    private static void StoreResult(Dictionary<string, object?> flow, FinishedCallBackParams report, bool isTemporary)
    {
        switch (report.Obj)
        {
            case Entity entity when entity.Get<Comp_Entity>() is { MarkID: > 0 } known:
                InternalProcessSys.AddNewEntity(flow, known.Name, known.MarkID);
                if (isTemporary)
                {
                    BevViewer.MarkTemporary(flow, known.Name);
                }
                break;
            case string name:
                InternalProcessSys.RemoveDestroyedEntity(flow, name);
                break;
            case float randomNumber:
                flow["Random"] = randomNumber;
                break;
            case (string name, Vector3 point):
                flow[name] = point;
                break;
        }
    }
}
