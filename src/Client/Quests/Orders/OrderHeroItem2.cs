using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Quest;

/// <summary>A hero who could go.</summary>
public sealed class OrderHeroItem2 : SkinPart, ISelectableItem
{
    private int _ItemId;
    private HeroData _HeroData = null!;

    /// <summary>Told the cell and the hero.</summary>
    public event Action<int, int>? OnHeroClick;

    public void ShowHero(int itemId, HeroData hero)
    {
        _ItemId = itemId;
        _HeroData = hero;
        OrderHeroCard.Show(Controls, hero, "Image_Race");
    }

    public void SetSelected(bool selected) => Controls.Get("Image_garrison").SetActive(selected);

    public int GetItemId() => _ItemId;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => OnHeroClick?.Invoke(_ItemId, _HeroData.HeroId));
}
