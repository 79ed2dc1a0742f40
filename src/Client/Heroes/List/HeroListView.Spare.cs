namespace Vantor.UI.Role;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroListView
{
    public SortHeroData GetHeroData(int index) => Selected_HeroDataList[index];

    public int GetHeroCount() => Selected_HeroDataList.Count;
}
