namespace Vantor.UI.Role;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroListView
{
    /// <summary>Returns a hero by the index in the sorted list.</summary>
    public SortHeroData GetHeroData(int index) => Selected_HeroDataList[index];

    /// <summary>Returns the number of heroes of all races, even if only one race is shown.</summary>
    public int GetHeroCount() => Selected_HeroDataList.Count;
}
