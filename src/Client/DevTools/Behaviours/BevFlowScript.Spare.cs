namespace Vantor.DevTools.Behaviours;

/// <content>Ready for use, called by nothing yet.</content>
public partial class BevFlowScript
{
    /// <summary>Removes all nodes and behaviours, except the last end node and the last behaviour, which <c>Remove</c> keeps.</summary>
    public void Clear()
    {
        foreach (var node in _nodes.Values.ToArray())
        {
            Remove(node);
        }
        foreach (var head in _heads.ToArray())
        {
            Remove(head); // removes the behaviour that begins with this head
        }
    }
}
