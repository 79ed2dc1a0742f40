namespace Vantor.Game.GameResources.Data;

/// <summary>Table of the full names of assets, keyed by id. No file of the game contains it yet.</summary>
[Table]
public sealed class ResourcesFullName
{
    public Dictionary<int, string> _List = [];
}
