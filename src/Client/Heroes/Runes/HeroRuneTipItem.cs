namespace Vantor.UI.Role;

/// <summary>Some kinds of runes side by side, and below them the levels of the open one.</summary>
public sealed class HeroRuneTipItem : SkinPart
{
    private const float _slots = 172;
    private const float _aLevel = 69;

    private int _first;

    /// <summary>With the place of the kind among all.</summary>
    public event Action<int>? Pressed;

    /// <param name="first">The place of the first of these kinds among all.</param>
    /// <returns>The size that all this takes up.</returns>
    public Vector2 Show(List<List<HeroRuneInfo>> kinds, int first, int open)
    {
        _first = first;
        for (var i = 0; Slot(i) is var slot && slot != null; i++)
        {
            slot.SetActive(i < kinds.Count);
            if (i < kinds.Count)
            {
                var controls = slot.Controls();
                var rune = kinds[i][0];
                controls.Get<Image>("Image_Rune").Sprite = RuneGains.PictureOf(rune);
                controls.Get<Label>("Text_Name").Text = Text(rune.NameId);
                controls.Get("Image_Selected").SetActive(first + i == open);
            }
        }
        var levels = open >= first && open < first + kinds.Count ? kinds[open - first] : [];
        ShowLevels(levels);
        return new Vector2(((RectTransform)Transform).Size.X, _slots + (levels.Count * _aLevel));
    }

    protected override void Created()
    {
        for (var i = 0; Slot(i) is var slot && slot != null; i++)
        {
            var index = i;
            slot.GetComponent<Button>()!.Clicked.Add(() => Pressed?.Invoke(_first + index));
        }
    }

    private SceneObject? Slot(int index) => Controls.GetObject($"HeroRuneItem{index + 1}");

    private void ShowLevels(List<HeroRuneInfo> levels)
    {
        var place = Controls.Get("GO_Level").Transform;
        var skin = ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroRuneLevelItem_prefab;
        for (var i = 0; i < Math.Max(levels.Count, place.ChildCount); i++)
        {
            var row = i < place.ChildCount ? place.Child(i).Owner : ResourcesManager.Instance.Instantiate(skin, place, false)!;
            row.SetActive(i < levels.Count);
            if (i < levels.Count)
            {
                var (icon, text) = RuneGains.Of(levels[i]);
                row.Controls().Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{levels[i].Lv}";
                row.Controls().Get<Image>("Image_Gain").Sprite = UIResourcesMgr.GetInstance().GetHeroAttributeIcon(icon);
                row.Controls().Get<Label>("Text_Desc").Text = text;
            }
        }
    }
}
