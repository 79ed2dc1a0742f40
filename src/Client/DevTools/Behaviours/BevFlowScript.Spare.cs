namespace Vantor.DevTools.Behaviours;

/// <content>Ready for use, called by nothing yet.</content>
public partial class BevFlowScript
{
    /// <summary>Removes everything except one behaviour and, if there are any, one end node.</summary>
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
