namespace Vantor.UI.Role;

/// <summary>A list of heroes that the screen of a single hero can step through.</summary>
public partial interface IHeroListView
{
    /// <summary>Returns the heroes in the order of the list, including those of races that aren't shown.</summary>
    List<SortHeroData> GetSortHeroDataList();
}
