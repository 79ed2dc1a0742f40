using ItemMsg;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.UI.UIEffect;

namespace Vantor.UI.CommonDialogBox;

/// <summary>The card of a hero, a building or an item from a reward box.</summary>
public sealed class RewardBox_CardItem : RewardBox_ItemBase
{
    private const int _newCardEffect = 20033;

    /// <summary>The quality of cards with a violet frame. Better cards have a golden one.</summary>
    private const int _violetQuality = 4;

    /// <summary>Colours of the heroes' names, by quality.</summary>
    private static readonly string[] _colors = ["#15c5ed", "#15c5ed", "#15c5ed", "#15c5ed", "#d850ff", "#ff8b19", "#ff3627"];

    /// <summary>Id of the playing effect that marks a new card; -1 for none.</summary>
    private int _effectId = -1;
    private int _quality;

    /// <param name="isSingleShow">Whether this is the large card that is shown alone, not one of the overview.</param>
    public void Init(ITEM_INFO info, bool isSingleShow)
    {
        Controls.Get<Label>("Text_Num").Text = $"X{info.Count}";
        var item = SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo((int)info.ItemId);
        var isNew = (EM_SuperType?)item?.SuperType switch
        {
            EM_SuperType.E_Card when SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(item!.value1) is { } hero => ShowHero(hero),
            EM_SuperType.E_BuildCard when SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(item!.value1) is { } building =>
                ShowBuilding(building, item.Id),
            _ => ShowItem(item),
        };
        _quality = item?.Quality ?? 1;
        ShowFrame(!isSingleShow); // the large card gets its frame in Appear
        MarkNew(isNew);
    }

    /// <summary>Turns the card over. Its back is shown first, with a frame for the best qualities.</summary>
    protected override void Appear()
    {
        var back = Controls.Get("CardBack");
        back.SetActive(true);
        ShowFrame(isVisible: true);
        new Sequence()
            .AppendInterval(0.3f)
            .Append(Transform.TweenScale(axis: 0, 0, 0.12f).SetEase(Ease.InQuad).OnComplete(() =>
            {
                back.SetActive(false);
                ShowFrame(isVisible: false);
                Shine();
            }))
            .Append(Transform.TweenScale(axis: 0, 1, 0.2f).SetEase(Ease.OutBack))
            .SetTarget(Transform);
    }

    protected override void Destroyed() => UIEffectPlayer.GetInstance().Stop(_effectId);

    /// <summary>Shows the card of a hero. Returns whether the hero is new to the player.</summary>
    private bool ShowHero(HeroBaseInfo hero)
    {
        var icons = UIResourcesMgr.GetInstance();
        Show(icons.GetHeroIcon_Large(hero.Id), icons.GetHeroQuality(hero.Quality, QualityItemType.Larger), icons.GetHeroRaceIcon(hero.Race));
        ShowName(Text(hero.NameId), _colors.ElementAtOrDefault(hero.Quality) ?? _colors[0]);
        return HeroSys.GetInstance().GetHeroDataByHeroId(hero.Id) == null;
    }

    /// <summary>Shows the card of a building. Returns whether the building is new to the player.</summary>
    private bool ShowBuilding(BuildingBaseInfo building, int itemId)
    {
        var icons = UIResourcesMgr.GetInstance();
        Show(icons.GetBuildingCardIcon(building.Id, level: 1), icons.GetHeroQuality(quality: 1, QualityItemType.Larger), icons.GetHeroRaceIcon(building.Race));
        ShowName(Text(building.NameId), "#ffffff");
        return BuildingSys.GetInstance().IsNewBuildingCard(itemId);
    }

    /// <summary>Shows any other item. Always returns false, because only heroes and buildings are marked as new.</summary>
    private bool ShowItem(ItemInfo? item)
    {
        var icons = UIResourcesMgr.GetInstance();
        Show(icons.GetItemIcon(item?.Icon ?? 0), icons.GetHeroQuality(item?.Quality ?? 1, QualityItemType.Larger), null);
        ShowName(item == null ? "" : SchemeMgr.singleton.GetItemInfoMgr().GetItemName(item), "#ffffff");
        return false;
    }

    /// <summary>Shows or hides the frame, which is golden or violet. Only the best qualities have one.</summary>
    private void ShowFrame(bool isVisible)
    {
        Controls.Get("Effect_Golden").SetActive(isVisible && _quality > _violetQuality);
        Controls.Get("Effect_Violet").SetActive(isVisible && _quality == _violetQuality);
    }

    private void Show(Sprite? card, Sprite? quality, Sprite? race)
    {
        Controls.Get<Image>("Card").Sprite = card;
        Controls.Get<Image>("Image_Q").Sprite = quality;
        Controls.Get<Image>("Image_R").Sprite = race;
        Controls.Get("Image_R").SetActive(race != null);
    }

    private void ShowName(string name, string color)
    {
        var label = Controls.Get<Label>("Text_Name");
        label.Text = name;
        label.Color = UITools.GetInstance().CreateColorByHex(color);
    }

    private void MarkNew(bool isNew)
    {
        UIEffectPlayer.GetInstance().Stop(_effectId);
        _effectId = isNew ? UIEffectPlayer.GetInstance().PlayUIEffect(Controls.Get("GO_EffectNew"), _newCardEffect, AutoRelease: false) : -1;
    }
}
