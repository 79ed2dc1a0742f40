using GuildWishMsg;
using Vantor.Sys.Building;
using Vantor.Sys.Guild;
using Vantor.Sys.Hero;
using Vantor.UI.Build;

namespace Vantor.UI.Guild.Wish;

/// <summary>The screen on which the player wishes for fragments of a hero or cards of a building. In the code, both are also called cards or chips.</summary>
public sealed class GuildWishPublishPanel : UIBase_Panel
{
    /// <summary>Added to the id of a kind of building, this gives the item id of its cards. A hero's fragments have the hero's id.</summary>
    internal const int BuildingBaseId = 1_400_000;

    private List<WishCardInfo> wishCardInfoList = [];
    private InfiniteScrollView3 chipItemContent = null!;
    private SceneObject _cardTemplate = null!;

    /// <summary>Raised when the player selects a race; the argument is its id, 0 for all.</summary>
    public event Action<int>? OnListChanged;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildWish.Prefab.GuildWishPublishPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        _cardTemplate = ABResourcesFolder.GetInstance().UI.Guild.GuildWish.Prefab.HeroChipItem_prefab.LoadTemplate();
        chipItemContent = Controls.Get<InfiniteScrollView3>("ChipItemContent");
        chipItemContent.padding = GoodsItem.SelectionPadding;
        chipItemContent._OnItemShow += OnItemShow;
        chipItemContent._OnGetItem += static (card, _) => card.GetComponent<HeroChipItem>();
        CloseWith("Button_Close");
        Controls.OnClick("Button_Publish", OnPublishClick);
        var races = RaceTabs.Init(Controls.Get("GO_Race"));
        races.ItemClickEvent += (_, race) =>
        {
            if (race != races.GetTabId())
            {
                ChangeWishItemList(race);
            }
            OnListChanged?.Invoke(race);
            return true; // lets the tab be selected
        };
        races.SetSelectedTab(0);
    }

    /// <summary>Returns the unlocked buildings whose cards can be wished for.</summary>
    private static IEnumerable<WishCardInfo> InitBuildingCard(int race) => SchemeMgr.singleton.GetBuildingInfoMgr().GetUsableBuildingList()
        .Where(building => (race == 0 || building.Race == race)
            && BuildingKind.Of(building).IsUnlockedByCard
            && BuildingSys.GetInstance().GetUnlockBuildings()?.ContainsKey(building.Id) == true
            && SchemeMgr.singleton.GetGuildWishInfoMgr().BuildingChipIsCanWish(building.Quality))
        .Select(static building => new WishCardInfo(BuildingBaseId + building.Id, building.Quality, FRAGMENT_TYPE.FtBuilding))
        .OrderBy(static card => card.CardQuality);

    /// <summary>Returns the player's heroes whose fragments can be wished for.</summary>
    private static IEnumerable<WishCardInfo> InitHeroCard(int race) => (SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfoListByType(HeroType.HT_ARMY) ?? [])
        .Where(hero => (race == 0 || hero.Race == race)
            && HeroSys.GetInstance().GetHeroDataByHeroId(hero.Id) != null
            && SchemeMgr.singleton.GetGuildWishInfoMgr().HeroChipIsCanWish(hero.Quality, hero.Id))
        .Select(static hero => new WishCardInfo(hero.Id, hero.Quality, FRAGMENT_TYPE.FtHero))
        .OrderBy(static card => card.CardQuality);

    /// <param name="race">The race of the heroes and buildings in the list; 0 for all races.</param>
    private void ChangeWishItemList(int race)
    {
        const int chooseWishText = 86513;
        wishCardInfoList = [.. InitBuildingCard(race), .. InitHeroCard(race)];
        var hasCards = wishCardInfoList.Count > 0;
        chipItemContent.Init(wishCardInfoList.Count, _cardTemplate);
        chipItemContent.SetSelectedItem(0);
        Controls.Get<Label>("Text_Tip").Text = hasCards ? Text(chooseWishText) : "";
        Controls.Get("GO_NoList").SetActive(!hasCards);
        Controls.Get<Image>("Button_Publish").SetGrey(!hasCards);
    }

    private void OnItemShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<HeroChipItem>(added => added.HeroChipItemClickEvent += chipItemContent.SetSelectedItem);
        item.InitChipItem(index, wishCardInfoList[index]);
    }

    private void OnPublishClick()
    {
        if (wishCardInfoList.ElementAtOrDefault(chipItemContent._SelectedItemId) is { } card)
        {
            var id = card.CardType == FRAGMENT_TYPE.FtBuilding ? card.CardId - BuildingBaseId : card.CardId;
            GuildWishSys.GetInstance().PublishGuildWish((uint)id, card.CardType);
            Close();
        }
    }
}
