namespace Vantor.UI.Role;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HeroListView
{
    /// <summary>Returns a hero by the index in the sorted list.</summary>
    public SortHeroData GetHeroData(int index) => Selected_HeroDataList[index];

    /// <summary>Returns the number of heroes in the list, including those of races that aren't shown.</summary>
    public int GetHeroCount() => Selected_HeroDataList.Count;
}
