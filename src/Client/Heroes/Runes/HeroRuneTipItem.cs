namespace Vantor.UI.Role;

/// <summary>Some kinds of runes side by side, and below them the levels of the open one.</summary>
public sealed class HeroRuneTipItem : SkinPart
{
    private const float _slots = 212;
    private const float _aLevel = 99;

    /// <summary>The text of a rune names this many levels.</summary>
    private const int _levelsAText = 5;

    private readonly List<HeroRuneItem> ItmeList = [];

    /// <summary>With the place of a kind in the row.</summary>
    public Action<int>? OnHeroRuneItmeClick { private get; set; }

    /// <param name="open">The place of the open one; below 0 for none.</param>
    /// <returns>The size that all this takes up.</returns>
    public Vector2 Show(List<int> marks, int open)
    {
        for (var i = 0; i < ItmeList.Count; i++)
        {
            ItmeList[i].Owner.SetActive(i < marks.Count);
            if (i < marks.Count)
            {
                ItmeList[i].Show(i, marks[i]);
                ItmeList[i].SetSelected(i == open);
            }
        }
        var count = open < 0 ? 0 : ShowLevels(SchemeMgr.singleton.GetHeroRuneInfoMgr().GetListByMark(marks[open])!);
        Controls.Get("GO_Level").SetActive(open >= 0);
        return new Vector2(((RectTransform)Transform).Size.X, _slots + (count * _aLevel));
    }

    protected override void Created()
    {
        while (Controls.GetObject($"HeroRuneItem{ItmeList.Count + 1}") is var slot && slot != null)
        {
            var item = slot.AddComponent<HeroRuneItem>();
            item.OnHeroRuneItmeClick += place => OnHeroRuneItmeClick?.Invoke(place);
            ItmeList.Add(item);
        }
    }

    /// <returns>How many rows that takes.</returns>
    private int ShowLevels(List<HeroRuneInfo> levels)
    {
        var place = Controls.Get("GO_Level").Transform;
        var skin = ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroRuneLevelItem_prefab;
        var count = levels.Count / _levelsAText;
        for (var i = 0; i < Math.Max(count, place.ChildCount); i++)
        {
            var row = i < place.ChildCount ? place.Child(i).Owner : ResourcesManager.Instance.Instantiate(skin, place, false)!;
            row.SetActive(i < count);
            if (i < count)
            {
                row.GetOrAddComponent<HeroRuneLevelItem>().Show(levels[i * _levelsAText]);
            }
        }
        return count;
    }
}
