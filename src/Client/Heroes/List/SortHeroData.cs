using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>A hero in a list.</summary>
public sealed class SortHeroData
{
    public required HeroData aData;

    /// <summary>His row, at his star.</summary>
    public required HeroInfo aInfo;

    /// <summary>His key when the list was sorted last.</summary>
    public long SortId;
}
