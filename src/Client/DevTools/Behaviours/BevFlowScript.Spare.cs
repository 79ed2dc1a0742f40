namespace Vantor.DevTools.Behaviours;

/// <content>Ready for use, called by nothing yet.</content>
public partial class BevFlowScript
{
    /// <summary>Removes all nodes, and all behaviours with their heads. The last end node and the last behaviour always stay.</summary>
    public void Clear()
    {
        foreach (var node in _nodes.Values.ToArray())
        {
            Remove(node);
        }
        foreach (var head in _heads.ToArray())
        {
            Remove(head);
        }
    }
}
