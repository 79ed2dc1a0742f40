namespace Vantor.UI.Role;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SortHeroData
{
    /// <summary>The list sorts him by his values again.</summary>
    public void Reset() => SortId = _none;
}
