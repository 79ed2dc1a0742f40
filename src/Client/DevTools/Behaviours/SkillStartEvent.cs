using Vantor.Battle;
using Vantor.Battle.Behaviours;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>The head of a behaviour.</summary>
public class SkillStartEvent(BevFlowScript graph, Bev bev)
{
    private Dictionary<string, object?>? _flow;
    private bool _hasBegun;

    public Bev Bev => bev;

    public virtual string name => string.IsNullOrEmpty(bev.Name) ? "Skill" : $"➷{bev.BevID}:{bev.Name}";

    public virtual IEnumerable<string> Outputs => ["Begin", "Tick", "Interrupt"];

    /// <summary>What is said of the behaviour itself, by the name of the table's member.</summary>
    public string Get(string member) => member switch
    {
        nameof(Bev.BevID) => $"{bev.BevID}",
        nameof(Bev.Name) => bev.Name,
        nameof(Bev.Interruptable) => $"{bev.Interruptable}",
        _ => $"{bev.ShowType}",
    };

    /// <summary>What can't be read changes nothing.</summary>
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

    /// <summary>Plays the behaviour: the first hero of the viewer strikes the second.</summary>
    /// <param name="onChainOver">Told once, whether all that was made is gone again.</param>
    public void Invoke(Action<bool> onChainOver)
    {
        if (bev.StartIDs.Count == 0)
        {
            return;
        }
        var flow = SetFlow();
        flow[BevViewer.OnChainOver] = onChainOver;
        (_flow, _hasBegun) = (flow, false);
        BevViewer.Increase(flow);
        InternalNodeFactory.GetInternalNode(E_NodeType.SkillStart, [], flow, _ =>
        {
            if (_flow == flow) // it may have been stopped meanwhile
            {
                _hasBegun = true;
                graph.Enter(bev.StartIDs, flow);
                BevViewer.Decrease(flow);
            }
        }, E_BevNodeSource.Editor);
    }

    /// <summary>What the behaviour knows at its start: who strikes whom. It isn't told how long a blow takes, nor where it strikes.</summary>
    private static Dictionary<string, object?> SetFlow() => new()
    {
        ["CasterID"] = BevViewer.Caster,
        ["RecipientID"] = (int[])[BevViewer.Recipient],
        [InternalProcessSys.EntityDic] = new Dictionary<string, int>(),
        ["MainCamera"] = Sys_DataMgr.Get_MainCamera_MarkID(out _),
    };

    /// <summary>In each frame, while the graph runs.</summary>
    public virtual void Tick()
    {
        if (_flow != null && _hasBegun)
        {
            graph.Enter(bev.TickIDs, _flow);
        }
    }

    /// <summary>What plays already comes to its end. Nobody hears of that if the behaviour was broken off.</summary>
    public void Stop(bool isSuccess = false)
    {
        if (_flow != null && !isSuccess)
        {
            _flow.Remove(BevViewer.OnChainOver);
            BevViewer.Abandon(_flow);
        }
        _flow = null;
    }
}
