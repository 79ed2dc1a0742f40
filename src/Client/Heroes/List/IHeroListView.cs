namespace Vantor.UI.Role;

/// <summary>A list of heroes that the screen of a single hero can step through.</summary>
public interface IHeroListView
{
    /// <param name="index">Index in the whole list, in its current order.</param>
    SortHeroData GetHeroData(int index);

    /// <summary>Returns the number of heroes, including those of races that aren't shown.</summary>
    int GetHeroCount();

    List<SortHeroData> GetSortHeroDataList();
}
