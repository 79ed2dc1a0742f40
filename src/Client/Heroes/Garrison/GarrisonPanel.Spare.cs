namespace Vantor.UI.Role;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GarrisonPanel
{
    /// <summary>Omits some buildings, and the heroes that guard them, from this panel. Must be called before <see cref="Init"/>.</summary>
    /// <param name="buildings">The buildings' own ids, not those of their kinds.</param>
    public void FilterIds(IReadOnlyCollection<int> buildings) => _FilterIds = buildings;
}
