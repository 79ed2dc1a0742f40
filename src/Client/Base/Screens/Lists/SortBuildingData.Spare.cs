namespace Vantor.UI.Build;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SortBuildingData
{
    /// <summary>Removes the fixed sort key, so that the key is computed.</summary>
    public void Reset() => SortId = _noFixedKey;
}
