using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>An entry in a list of heroes.</summary>
public sealed partial class SortHeroData
{
    private const long _noFixedKey = long.MaxValue;

    public required HeroData aData;

    /// <summary>The hero's table row for the current number of stars.</summary>
    public required HeroInfo aInfo;

    /// <summary>A fixed sort key. If there is none, the key is computed.</summary>
    public long SortId = _noFixedKey;

    public bool HasSortId => SortId != _noFixedKey;
}
