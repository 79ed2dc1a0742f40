using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Quest;

/// <summary>A place of an order: the race that it asks for, or the hero who goes.</summary>
public sealed class OrderHeroItem : SkinPart
{
    private int _ItemId;

    public event Action<int>? OnItemClick;

    public void ShowRace(int itemId, byte race)
    {
        _ItemId = itemId;
        Controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(race);
        Clear();
    }

    /// <param name="rank">The stars that the order asks for.</param>
    public void SetHero(HeroData hero, int rank)
    {
        OrderHeroCard.Show(Controls, hero, "Image_Race3");
        Controls.Get("Image_Quality").SetActive(true);
        Controls.Get("Image_Right").SetActive(hero.Star >= rank);
    }

    public void Clear()
    {
        Controls.Get("Image_Quality").SetActive(false);
        Controls.Get("Image_Right").SetActive(false);
    }

    public bool HasOrder() => Controls.Get("Image_Quality").ActiveSelf;

    public void SetSelected(bool selected) => Controls.Get("Image_Selected").SetActive(selected);

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() =>
    {
        SetSelected(true);
        OnItemClick?.Invoke(_ItemId);
    });
}
