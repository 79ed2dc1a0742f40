namespace Vantor.Game.GameResources.Data;

/// <summary>Full names of assets. No file of the game holds it yet.</summary>
[Table]
public sealed class ResourcesFullName
{
    public Dictionary<int, string> _List = [];
}
