namespace Vantor.DevTools.Behaviours;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class BevFlowScript
{
    /// <summary>Removes all behaviours and nodes. Only one behaviour and one <see cref="E_NodeType.SkillEnd"/> node always stay.</summary>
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
