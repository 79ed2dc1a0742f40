namespace Vantor.Data.Scheme.Info;

/// <summary>A list of interior ids. No file of the game contains it yet.</summary>
public sealed class InteriorIdList
{
    public List<int> _List;
}
