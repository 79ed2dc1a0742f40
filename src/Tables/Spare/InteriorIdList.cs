namespace Vantor.Data.Scheme.Info;

/// <summary>A list of ids. The game has no file for this table, and nothing uses it.</summary>
public sealed class InteriorIdList
{
    public List<int> _List;
}
