namespace Vantor.UI.Role;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial interface IHeroListView
{
    /// <param name="index">Index in the whole list, in its current order.</param>
    SortHeroData GetHeroData(int index);

    /// <summary>Returns the number of heroes, including those of races that aren't shown.</summary>
    int GetHeroCount();
}
