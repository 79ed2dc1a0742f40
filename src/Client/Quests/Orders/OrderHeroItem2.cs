using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Quest;

/// <summary>A hero whom the player can choose for a kingdom order, a quest on which heroes are sent away.</summary>
public sealed class OrderHeroItem2 : SkinPart, ISelectableItem
{
    /// <summary>Index of the cell in the list.</summary>
    private int _ItemId;
    private HeroData _HeroData = null!;

    /// <summary>Raised when the player clicks the hero; the arguments are the index of the cell and the id of the hero.</summary>
    public event Action<int, int>? OnHeroClick;

    /// <param name="itemId">Index of the cell.</param>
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
