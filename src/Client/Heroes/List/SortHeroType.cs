namespace Vantor.UI.Role;

/// <summary>How a list of heroes is sorted, and which race it shows.</summary>
public sealed class SortHeroType
{
    /// <summary>Sort direction of the level: 0 ignores it, 1 sorts in descending order, anything else in ascending order.</summary>
    public int SortLevel = 1;

    /// <summary>Sort direction of the quality, with the values of <see cref="SortLevel"/>.</summary>
    public int SortQuality = 1;

    /// <summary>Sort direction of the number of stars, with the values of <see cref="SortLevel"/>.</summary>
    public int SortStart = 1;

    /// <summary>The race to show; below 1 for all races.</summary>
    public int Race = -1;

    /// <summary>The criteria, the most important one first.</summary>
    public List<SortHeroType_Enum> TypeList { get; } = [SortHeroType_Enum.SortLevel, SortHeroType_Enum.SortStart, SortHeroType_Enum.SortQuality];

    /// <summary>Makes a criterion the most important one. The others keep their order.</summary>
    public void ResetSort(SortHeroType_Enum type)
    {
        TypeList.Remove(type);
        TypeList.Insert(0, type);
    }

    /// <summary>Returns a hero's value for a criterion, negated for ascending order. The highest value comes first.</summary>
    public int ValueOf(SortHeroType_Enum criterion, SortHeroData hero) => criterion switch
    {
        SortHeroType_Enum.SortLevel => ApplyDirection(hero.aData.Level, SortLevel),
        SortHeroType_Enum.SortStart => ApplyDirection(hero.aData.Star, SortStart),
        _ => ApplyDirection(hero.aInfo.aHeroBaseInfo.Quality, SortQuality),
    };

    private static int ApplyDirection(int value, int direction) => direction switch
    {
        0 => 0,
        1 => value,
        _ => -value,
    };
}
