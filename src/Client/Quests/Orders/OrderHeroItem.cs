using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Quest;

/// <summary>A slot for a hero who is sent on a kingdom order. It shows the required race, or the chosen hero.</summary>
public sealed class OrderHeroItem : SkinPart
{
    /// <summary>Index of the slot.</summary>
    private int _ItemId;

    /// <summary>Raised when the player selects the slot; the argument is its index.</summary>
    public event Action<int>? OnItemClick;

    /// <param name="itemId">Index of the slot.</param>
    public void ShowRace(int itemId, byte race)
    {
        _ItemId = itemId;
        Controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(race);
        Clear();
    }

    public void SetHero(HeroData hero, int requiredStars)
    {
        OrderHeroCard.Show(Controls, hero, raceImage: "Image_Race3");
        Controls.Get("Image_Quality").SetActive(true);
        Controls.Get("Image_Right").SetActive(hero.Star >= requiredStars); // a check mark
    }

    /// <summary>Removes the chosen hero from the slot.</summary>
    public void Clear()
    {
        Controls.Get("Image_Quality").SetActive(false);
        Controls.Get("Image_Right").SetActive(false);
    }

    /// <summary>Whether a hero was chosen for this slot.</summary>
    public bool HasOrder() => Controls.Get("Image_Quality").ActiveSelf;

    public void SetSelected(bool selected) => Controls.Get("Image_Selected").SetActive(selected);

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() =>
    {
        SetSelected(true);
        OnItemClick?.Invoke(_ItemId);
    });
}
