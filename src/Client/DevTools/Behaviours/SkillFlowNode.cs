using System.Text.RegularExpressions;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>An action in a behaviour's graph. In the viewer it plays by itself, without the behaviour's rules.</summary>
public sealed class SkillFlowNode(BevFlowScript graph, ActionNode node)
{
    public ActionNode Node => node;

    public E_NodeType GetNodeType => (E_NodeType)node.Action;

    /// <summary>What it does, in a few words.</summary>
    public string name => NodeKind.Find(GetNodeType) is { } kind ? Regex.Replace(kind.Title, @"\{(\w+)\}", part => WhatIs(part.Groups[1].Value, kind)) : "➹ Skill End";

    /// <summary>Its end, and the points of its animation at which something can begin. Nothing follows where nobody waits for the end.</summary>
    public IEnumerable<string> Outputs => GetNodeType switch
    {
        E_NodeType.SkillEnd or E_NodeType.Animation or E_NodeType.MaterialEffect => [],
        E_NodeType.DTAnimation =>
        [
            "Next",
            .. (node.RefList.Find(static said => said.Name == "eventSet")?.Value ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(static (_, index) => $"DT_{index + 1}"),
        ],
        _ => ["Next"],
    };

    /// <summary>A new action says what counts by itself.</summary>
    /// <param name="option">Which of its functions; null for the usual one.</param>
    public static ActionNode New(int id, E_NodeType type, int? option = null)
    {
        var made = new ActionNode { ID = id, Type = "F", Action = (int)type, NextList = [new() { NextIDs = [-1] }], RefList = [], value = new() };
        Change(made, option ?? NodeKind.Find(type)?.First ?? 0);
        return made;
    }

    /// <summary>The action gets another function. What was said stays, if both understand it; what counted by itself may be something else.</summary>
    public static void Change(ActionNode node, int option)
    {
        var kind = NodeKind.Find((E_NodeType)node.Action);
        var before = kind?.InputsOf(node.NodeType).ToDictionary(static input => input.Id, static input => input.Default) ?? [];
        node.NodeType = option;
        node.RefList = [.. from input in kind?.InputsOf(option) ?? []
            let said = node.RefList.Find(said => said.Name == input.Id && said.Value != before.GetValueOrDefault(input.Id))
            where said != null || input.Default != null
            select said ?? new Ref { Name = input.Id, Value = input.Default! }];
    }

    public void Execute(Dictionary<string, object?> flow)
    {
        if (GetNodeType == E_NodeType.SkillEnd)
        {
            InternalNodeFactory.GetInternalNode(GetNodeType, [], flow, _ => End(), E_BevNodeSource.Editor);
            return;
        }
        var said = new Dictionary<string, object?>();
        if (GetNodeType != E_NodeType.ConditionBranch && NodeKind.Find(GetNodeType) is { HasOptions: true }) // whatever holds, the graph is to be seen whole
        {
            said["eFunction"] = node.NodeType;
        }
        foreach (var input in node.RefList ?? [])
        {
            said[input.Name] = input.ID < 0 ? input.Value : flow.GetValueOrDefault(graph.Find(input.ID)?.Node.value.KeyName ?? "");
        }
        BevViewer.Increase(flow);
        InternalNodeFactory.GetInternalNode(GetNodeType, said, flow, report =>
        {
            Keep(flow, report, InternalProcessSys.ReadParameter<float>(said, "autoDestroyTimer") > 0);
            graph.Enter(node.NextList?.ElementAtOrDefault(report.idx)?.NextIDs, flow);
            if (report.idx == 0)
            {
                BevViewer.Decrease(flow);
            }
        }, E_BevNodeSource.Editor);
    }

    private string WhatIs(string said, NodeKind kind) => said != "option" ? node.RefList?.Find(input => input.Name == said)?.Value ?? ""
        : kind.Option == null ? node.NodeType.ToString()
        : Enum.GetName(kind.Option, node.NodeType) ?? "";

    /// <summary>The graph stops here. What is still playing comes to its own end, and only then the behaviour is over.</summary>
    private void End()
    {
        Log.Info("One Test Skill END");
        graph.Stop(isSuccess: true);
    }

    /// <summary>What it has made or found is known to those that follow.</summary>
    private static void Keep(Dictionary<string, object?> flow, FinishedCallBackParams report, bool isPassing)
    {
        switch (report.Obj)
        {
            case Entity made when made.Get<Comp_Entity>() is { MarkID: > 0 } known:
                InternalProcessSys.AddNewEntity(flow, known.Name, known.MarkID);
                if (isPassing)
                {
                    BevViewer.MarkPassing(flow, known.Name);
                }
                break;
            case string name:
                InternalProcessSys.RemoveDestroyedEntity(flow, name);
                break;
            case float drawn:
                flow["Random"] = drawn;
                break;
            case (string name, Vector3 point):
                flow[name] = point;
                break;
        }
    }
}
