namespace Vantor.DevTools.Behaviours;

/// <content>Ready for use, called by nothing yet.</content>
public partial class BevFlowScript
{
    /// <summary>Removes everything that can be removed. The last behaviour and the last end node always stay.</summary>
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
