namespace Utils.Algorithm.ConcaveHull;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class Hull
{
    public void Clear()
    {
        unused_nodes.Clear();
        hull_edges.Clear();
        hull_concave_edges.Clear();
    }
}
