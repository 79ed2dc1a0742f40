namespace Vantor.UI.Role;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SortHeroData
{
    /// <summary>Removes the hero's own sort key. The list then sorts the hero by level, stars and quality again.</summary>
    public void Reset() => SortId = _none;
}
