namespace Vantor.UI.Role;

/// <summary>A list of heroes through which a hero's own screen leads.</summary>
public interface IHeroListView
{
    /// <param name="index">In the whole list, as it is sorted now.</param>
    SortHeroData GetHeroData(int index);

    /// <summary>Also those whose race isn't shown now.</summary>
    int GetHeroCount();

    List<SortHeroData> GetSortHeroDataList();
}
