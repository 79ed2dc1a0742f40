using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>An entry in a list of heroes.</summary>
public sealed partial class SortHeroData
{
    private const long _none = long.MaxValue;

    public required HeroData aData;

    /// <summary>The hero's table row for the current number of stars.</summary>
    public required HeroInfo aInfo;

    /// <summary>The hero's own sort key, which no entry has yet. Without one, the list sorts the hero by level, stars and quality.</summary>
    public long SortId = _none;

    public bool HasSortId => SortId != _none;
}
