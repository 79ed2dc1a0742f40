namespace Vantor.UI.Role;

/// <summary>The button of a kind of rune.</summary>
public sealed class HeroRuneItem : SkinPart
{
    /// <summary>Index of the button in its row.</summary>
    private int _SubItemId;

    /// <summary>Raised when the button is clicked; the argument is its index in the row.</summary>
    public event Action<int>? OnHeroRuneItmeClick;

    /// <param name="index">Index of the button in its row.</param>
    /// <param name="mark">The kind of rune.</param>
    public void Show(int index, int mark)
    {
        _SubItemId = index;
        var rune = SchemeMgr.singleton.GetHeroRuneInfoMgr().GetListByMark(mark)![0];
        Controls.Get<Image>("Image_Rune").Sprite = RuneGains.PictureOf(rune);
        Controls.Get<Label>("Text_Name").Text = Text(rune.NameId);
    }

    public void SetSelected(bool selected) => Controls.Get("Image_Selected").SetActive(selected);

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => OnHeroRuneItmeClick?.Invoke(_SubItemId));
}
