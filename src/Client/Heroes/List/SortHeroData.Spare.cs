namespace Vantor.UI.Role;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SortHeroData
{
    /// <summary>Removes the fixed sort key, so that the key is computed.</summary>
    public void Reset() => SortId = _noFixedKey;
}
