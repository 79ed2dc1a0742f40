namespace Vantor.UI.Role;

/// <summary>A list of heroes that the screen of a single hero can step through.</summary>
public partial interface IHeroListView
{
    List<SortHeroData> GetSortHeroDataList();
}
