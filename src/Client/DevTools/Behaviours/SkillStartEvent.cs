using Vantor.Battle;
using Vantor.Battle.Behaviours;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>The head of a behaviour: the node at which it starts. A behaviour is what a skill or buff looks like in battle.</summary>
public class SkillStartEvent(BevFlowScript graph, Bev bev)
{
    /// <summary>The values that the nodes of the running behaviour share; null if it isn't running.</summary>
    private Dictionary<string, object?>? _flow;

    /// <summary>Whether the first nodes have started.</summary>
    private bool _hasBegun;

    /// <summary>The behaviour as it stands in the design table.</summary>
    public Bev Bev => bev;

    public virtual string name => string.IsNullOrEmpty(bev.Name) ? "Skill" : $"➷{bev.BevID}:{bev.Name}";

    /// <summary>Names of the outputs. Battles ignore "Tick", and the behaviour editor ignores "Interrupt".</summary>
    public virtual IEnumerable<string> Outputs => ["Begin", "Tick", "Interrupt"];

    /// <summary>Returns a member of <see cref="Bev"/> as text.</summary>
    public string Get(string member) => member switch
    {
        nameof(Bev.BevID) => $"{bev.BevID}",
        nameof(Bev.Name) => bev.Name,
        nameof(Bev.Interruptable) => $"{bev.Interruptable}",
        _ => $"{bev.ShowType}",
    };

    /// <summary>Sets a member of <see cref="Bev"/>. Ignores text where a number is needed, and ids that are below 1 or in use.</summary>
    public void Set(string member, string value)
    {
        if (member == nameof(Bev.Name))
        {
            bev.Name = value;
        }
        else if (int.TryParse(value, out var number))
        {
            switch (member)
            {
                case nameof(Bev.BevID):
                    graph.Renumber(bev, number);
                    break;
                case nameof(Bev.Interruptable):
                    bev.Interruptable = (byte)(number == 0 ? 0 : 1);
                    break;
                default:
                    bev.ShowType = number;
                    break;
            }
        }
    }

    /// <summary>Plays the behaviour with the two heroes in the behaviour editor.</summary>
    /// <param name="onChainOver">
    /// Called at the end of the behaviour. The argument is false if the behaviour has left entities that it should have destroyed. Not called if the
    /// behaviour has no first nodes, or was interrupted by <see cref="Stop"/>.
    /// </param>
    public void Invoke(Action<bool> onChainOver)
    {
        if (bev.StartIDs.Count == 0)
        {
            return;
        }
        var flow = SetFlow(); // creates the values that the nodes share
        flow[BevViewer.EndCallback] = onChainOver;
        (_flow, _hasBegun) = (flow, false);
        BevViewer.Increase(flow); // counts the nodes that are playing
        // The head runs in the next tick. Then the nodes that follow start.
        InternalNodeFactory.GetInternalNode(E_NodeType.SkillStart, [], flow, _ =>
        {
            if (_flow == flow) // the behaviour may have been stopped in the meantime
            {
                _hasBegun = true;
                graph.Enter(bev.StartIDs, flow);
                BevViewer.Decrease(flow);
            }
        }, E_BevNodeSource.Editor);
    }

    /// <summary>Creates the values that the nodes of the behaviour share, such as the caster and the target.</summary>
    private static Dictionary<string, object?> SetFlow() => new()
    {
        ["CasterID"] = BevViewer.Caster,
        ["RecipientID"] = (int[])[BevViewer.Recipient],
        [InternalProcessSys.EntityDic] = new Dictionary<string, int>(),
        ["MainCamera"] = Sys_DataMgr.Get_MainCamera_MarkID(out _),
    };

    /// <summary>Called every frame while the behaviour is running.</summary>
    public virtual void Tick()
    {
        if (_flow != null && _hasBegun)
        {
            graph.Enter(bev.TickIDs, _flow);
        }
    }

    /// <summary>Stops only the nodes at the output "Tick", which start again in every frame. Other nodes finish, and the nodes after them still start.</summary>
    /// <param name="isSuccess">
    /// Whether the behaviour counts as completed. If so, the callback of <see cref="Invoke"/> is still called when the last node has ended.
    /// </param>
    public void Stop(bool isSuccess = false)
    {
        if (_flow != null && !isSuccess)
        {
            _flow.Remove(BevViewer.EndCallback);
            BevViewer.MarkStopped(_flow);
        }
        _flow = null;
    }
}
