namespace Vantor.UI.Role;

/// <summary>A kind of rune in the list.</summary>
public sealed class HeroRuneItem : SkinPart
{
    private int _SubItemId;

    /// <summary>With its place in the row.</summary>
    public event Action<int>? OnHeroRuneItmeClick;

    public void Show(int SubItemId, int mark)
    {
        _SubItemId = SubItemId;
        var rune = SchemeMgr.singleton.GetHeroRuneInfoMgr().GetListByMark(mark)![0];
        Controls.Get<Image>("Image_Rune").Sprite = RuneGains.PictureOf(rune);
        Controls.Get<Label>("Text_Name").Text = Text(rune.NameId);
    }

    public void SetSelected(bool selected) => Controls.Get("Image_Selected").SetActive(selected);

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => OnHeroRuneItmeClick?.Invoke(_SubItemId));
}
