namespace Vantor.UI.Role;

/// <summary>A row about a level of the handbook: the required experience, and the bonuses for all heroes. The code calls the handbook "map".</summary>
public sealed class MapInfoView : SkinPart, ISelectableItem
{
    private int _level;

    public void Show(int level)
    {
        const int experienceText = 20184;
        _level = level;
        var handbook = SchemeMgr.singleton.GetHeroMapMgr();
        Controls.Get<Label>("Text_Level").Text = $"{GameStringMgr.GetInstance().GetLv()}{level}";
        Controls.Get<Label>("Text_Exp").Text = Text(experienceText, handbook.GetHeroMapExpCount(level).ToString());
        HandbookBonuses.Show(Controls, handbook.GetAllHeroMapInfo(level) ?? new());
    }

    public void SetSelected(bool selected) => Controls.Get("Image_Selected").SetActive(selected);

    public int GetItemId() => _level - 1; // the index of the row: levels begin at 1
}
