namespace Vantor.UI.Role;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SortHeroData
{
    /// <summary>Removes the hero's own sort key.</summary>
    public void Reset() => SortId = _none;
}
