namespace Vantor.UI.Build;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SortBuildingData
{
    /// <summary>Removes the fixed sort key, so that the key is computed.</summary>
    public void Reset() => SortId = _noFixedKey;
}
