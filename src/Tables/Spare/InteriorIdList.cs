namespace Vantor.Data.Scheme.Info;

/// <summary>Kept for a table of interiors. No file of the game holds it yet.</summary>
public sealed class InteriorIdList
{
    public List<int> _List;
}
