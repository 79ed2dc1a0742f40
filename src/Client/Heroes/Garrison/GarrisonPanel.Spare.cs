namespace Vantor.UI.Role;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GarrisonPanel
{
    /// <summary>Omits some buildings, and the heroes that guard them, from this panel. Must be called before <see cref="Init"/>.</summary>
    /// <param name="buildings">The buildings' own ids, not those of their kinds.</param>
    public void FilterIds(IReadOnlyCollection<int> buildings) => _FilterIds = buildings;
}
