namespace Vantor.UI.Role;

/// <summary>By what a list of heroes is sorted.</summary>
public sealed class SortHeroType
{
    /// <summary>0 leaves a key out, 1 sorts downwards by its value, anything else upwards.</summary>
    public int SortLevel = 1;
    public int SortQuality = 1;
    public int SortStart = 1;

    /// <summary>Below 1 for all races.</summary>
    public int Race = -1;

    /// <summary>The keys, the most important first.</summary>
    public List<SortHeroType_Enum> TypeList { get; } = [SortHeroType_Enum.SortLevel, SortHeroType_Enum.SortStart, SortHeroType_Enum.SortQuality];

    /// <summary>This key comes first, the others stay in order.</summary>
    public void ResetSort(SortHeroType_Enum type)
    {
        TypeList.Remove(type);
        TypeList.Insert(0, type);
    }

    public int ValueOf(SortHeroType_Enum key, SortHeroData hero) => key switch
    {
        SortHeroType_Enum.SortLevel => Turn(hero.aData.Level, SortLevel),
        SortHeroType_Enum.SortStart => Turn(hero.aData.Star, SortStart),
        _ => Turn(hero.aInfo.aHeroBaseInfo.Quality, SortQuality),
    };

    private static int Turn(int value, int direction) => direction switch
    {
        0 => 0,
        1 => value,
        _ => -value,
    };
}
