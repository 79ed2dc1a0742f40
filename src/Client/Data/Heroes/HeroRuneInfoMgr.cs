namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of runes. It has a row for each level of a rune. All levels of a rune have the same mark.</summary>
public sealed class HeroRuneInfoMgr
{
    public HeroRuneInfoList _HeroRuneInfoList = SchemeTable.Read<HeroRuneInfoList>();

    private Dictionary<int, List<HeroRuneInfo>>? ListByMark;
    private List<List<HeroRuneInfo>>? MarkList;

    public HeroRuneInfoList GetHeroRuneInfoList() => _HeroRuneInfoList;

    /// <param name="Id">Id of the rune at one of its levels.</param>
    public HeroRuneInfo? GetHeroRuneInfo(int Id) => _HeroRuneInfoList._List.GetValueOrDefault(Id);

    /// <summary>Returns a rune, or null if the hero's level is too low for runes to have an effect.</summary>
    public HeroRuneInfo? GetActive(int Id, int HeroLevel) => HeroLevel >= _HeroRuneInfoList.OpenLv ? GetHeroRuneInfo(Id) : null;

    /// <param name="Mark">Id of the rune, the same at all its levels.</param>
    public HeroRuneInfo? GetHeroRuneInfo(int Mark, int Level) => GetListByMark(Mark)?.Find(rune => rune.Lv == Level);

    public Dictionary<int, List<HeroRuneInfo>> GetMarkDic() =>
        ListByMark ??= _HeroRuneInfoList._List.Values.GroupBy(rune => rune.Mark).ToDictionary(mark => mark.Key, mark => mark.ToList());

    /// <summary>Returns a rune at each of its levels, or null.</summary>
    /// <param name="Mark">Id of the rune, the same at all its levels.</param>
    public List<HeroRuneInfo>? GetListByMark(int Mark) => GetMarkDic().GetValueOrDefault(Mark);

    /// <summary>Returns a list for each rune, with all its levels.</summary>
    public List<List<HeroRuneInfo>> GetMarkList() => MarkList ??= [.. GetMarkDic().Values];
}
