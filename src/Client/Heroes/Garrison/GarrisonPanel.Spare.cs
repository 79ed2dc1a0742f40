namespace Vantor.UI.Role;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GarrisonPanel
{
    /// <summary>Leaves out buildings, and the heroes that guard them on the island. Must be called before <see cref="Init"/>.</summary>
    public void FilterIds(IReadOnlyCollection<int> buildings) => _FilterIds = buildings;
}
