using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>A hero in a list.</summary>
public sealed partial class SortHeroData
{
    private const long _none = long.MaxValue;

    public required HeroData aData;

    /// <summary>His row, at his star.</summary>
    public required HeroInfo aInfo;

    /// <summary>A key of his own. Without one the list sorts him by his values.</summary>
    public long SortId = _none;

    public bool HasSortId => SortId != _none;
}
