using Vantor.Sys.Hero.Data;
using Vantor.Sys.Item;

namespace Vantor.UI.Compents.Hero;

/// <summary>The card of a hero with the progress towards the next star.</summary>
public sealed class HeroListItem3 : SkinPart
{
    /// <summary>Raised when the card is clicked; the argument is the hero's index in the list.</summary>
    public event Action<int>? ItemClickEvent;

    /// <summary>The hero's index in the list.</summary>
    public int ItemId { get; private set; }

    public void ShowHero(HeroData hero, int index)
    {
        ItemId = index;
        var (icons, info) = (UIResourcesMgr.GetInstance(), SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)!);
        Controls.Get<Image>("Image_Icon").Sprite = icons.GetHeroIcon_Large(hero.HeroId);
        Controls.Get<Image>("Image_Race").Sprite = icons.GetHeroRaceIcon(info.Race);
        Controls.Get<Image>("Image_Quality").Sprite = icons.GetHeroQuality(info.Quality, QualityItemType.Larger);
        var isCollected = hero.StatusId != HeroData.NothingCollected; // the player has the hero, fragments, or an item that can be exchanged for the hero
        Controls.Get("Image_Mask").SetActive(!isCollected);
        Controls.Get("GO_Obtain").SetActive(!isCollected);
        Controls.Get("Image_Pro").SetActive(isCollected);
        Controls.Get("GO_Level").SetActive(isCollected);
        Controls.Get("Image_Use").SetActive(isCollected && hero.BaseId > 0); // the hero guards a building
        Controls.Get<Label>("Text_HeroLevel").Text = hero.IsOwned ? Text(SharedTexts.Level, $"{hero.Level}") : "";
        if (isCollected)
        {
            Controls.Get<Label>("Text_Level").Text = $"{GameStringMgr.GetInstance().GetLv()}{hero.Star}"; // three stars are shown as "Lv.3" beside a picture of a star
            ShowNextStar(hero.Star, info.StartInfoList);
        }
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => ItemClickEvent?.Invoke(ItemId));

    /// <summary>Shows the owned and needed items for the next star.</summary>
    private void ShowNextStar(int star, List<HeroStarInfo> stars)
    {
        var hasAllStars = star >= stars.Count;
        var cost = stars[hasAllStars ? stars.Count - 1 : star].UpStarItem?.FirstOrDefault();
        var held = cost == null ? 0 : ItemSys.GetInstance().GetItemCount(cost.ItemId);
        var progress = hasAllStars || cost == null ? 1 : held / (float)cost.ItemNum;
        Controls.Get<Label>("Text_Pro").Text = (hasAllStars, cost) switch
        {
            (false, _) => $"{held}/{cost?.ItemNum ?? 0}",
            (true, null) => "",
            _ => $"{held}",
        };
        Controls.Get<Image>("Image_CarddPro").FillAmount = progress;
        var canGetStar = !hasAllStars && progress >= 1;
        // The bar and its icon look different when the hero can get the star.
        Controls.Get("Image_Card").SetActive(!canGetStar);
        Controls.Get("Image_Pro1").SetActive(!canGetStar);
        Controls.Get("Image_Upgrade").SetActive(canGetStar);
        Controls.Get("Image_Pro2").SetActive(canGetStar);
    }
}
