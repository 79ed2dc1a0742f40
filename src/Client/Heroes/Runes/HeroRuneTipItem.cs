namespace Vantor.UI.Role;

/// <summary>A row with several kinds of runes. If one of them is expanded, its levels are listed below.</summary>
public sealed class HeroRuneTipItem : SkinPart
{
    private const float _kindsHeight = 212;
    private const float _levelRowHeight = 99;

    /// <summary>Number of levels that share a description, and so a row.</summary>
    private const int _levelsPerText = 5;

    private readonly List<HeroRuneItem> ItmeList = [];

    /// <summary>Called when a kind is clicked; the argument is its index in the row.</summary>
    public Action<int>? OnHeroRuneItmeClick { private get; set; }

    /// <summary>Shows the kinds of the row, and the levels of the expanded kind. Returns the size of the row.</summary>
    /// <param name="marks">Ids of the kinds of runes in this row.</param>
    /// <param name="expanded">Index of the expanded kind in the row; below 0 for none.</param>
    public Vector2 Show(List<int> marks, int expanded)
    {
        for (var i = 0; i < ItmeList.Count; i++)
        {
            ItmeList[i].Owner.SetActive(i < marks.Count);
            if (i < marks.Count)
            {
                ItmeList[i].Show(i, marks[i]);
                ItmeList[i].SetSelected(i == expanded);
            }
        }
        var count = expanded < 0 ? 0 : ShowLevels(SchemeMgr.singleton.GetHeroRuneInfoMgr().GetListByMark(marks[expanded])!);
        Controls.Get("GO_Level").SetActive(expanded >= 0);
        return new Vector2(((RectTransform)Transform).Size.X, _kindsHeight + (count * _levelRowHeight));
    }

    protected override void Created()
    {
        while (Controls.GetObject($"HeroRuneItem{ItmeList.Count + 1}") is var slot && slot != null)
        {
            var item = slot.AddComponent<HeroRuneItem>();
            item.OnHeroRuneItmeClick += index => OnHeroRuneItmeClick?.Invoke(index);
            ItmeList.Add(item);
        }
    }

    /// <summary>Lists the levels of a kind, and returns the number of rows.</summary>
    private int ShowLevels(List<HeroRuneInfo> levels)
    {
        var list = Controls.Get("GO_Level").Transform;
        var skin = ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroRuneLevelItem_prefab;
        var count = levels.Count / _levelsPerText;
        for (var i = 0; i < Math.Max(count, list.ChildCount); i++)
        {
            var row = i < list.ChildCount ? list.Child(i).Owner : ResourcesManager.Instance.Instantiate(skin, list)!;
            row.SetActive(i < count);
            if (i < count)
            {
                row.GetOrAddComponent<HeroRuneLevelItem>().Show(levels[i * _levelsPerText]);
            }
        }
        return count;
    }
}
