namespace Vantor.UI.Role;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SortHeroData
{
    /// <summary>Removes the fixed sort key, so that the key is computed.</summary>
    public void Reset() => SortId = _noFixedKey;
}
