using Vantor.UI.Item;
using Vantor.UI.UIAnimation;
using Vantor.UI.UIEffect;

namespace Vantor.UI.HeroCard;

/// <summary>A card in the list of drawn cards.</summary>
public sealed class PumpingResultItem : SkinPart
{
    // The states of a card.
    public const int NoHero = 0;
    public const int NewHero = 1;

    /// <summary>A hero whom the player already has, so that the card turns into fragments.</summary>
    public const int Converted = 2;

    private const int _appearAnimation = 60;

    private const float _secondsBetweenCards = 0.07f;

    /// <summary>Seconds until a hero's card gets its light effect.</summary>
    private const float _secondsToShine = 0.4f;

    /// <summary>Seconds until a <see cref="Converted"/> card turns into fragments.</summary>
    private const float _secondsToChange = 1.2f;

    private ItemInfo _item = new();

    /// <summary>Number of items on the card.</summary>
    private int _Num;

    /// <param name="index">Index of the card. The cards shine and turn into fragments one after the other.</param>
    /// <param name="status"><see cref="NoHero"/>, <see cref="NewHero"/> or <see cref="Converted"/>.</param>
    public void ShowItem(DrawnCard card, int index, int status)
    {
        Fill(card.Item, card.Count, card.HeroId);
        Controls.Get("GO_New").SetActive(status == NewHero);
        UIAnimationPlayer.GetInstance().Play(Owner, _appearAnimation, index);
        if (status != NoHero && card.Item.Quality is 2 or 3) // other qualities have no light effect
        {
            var lightEffect = card.Item.Quality == 3 ? 20018 : 20017;
            new Sequence().AppendInterval(_secondsToShine + (index * _secondsBetweenCards)).SetTarget(Transform)
                .OnComplete(() => UIEffectPlayer.GetInstance().PlayUIEffect(Owner, lightEffect));
        }
        if (status == Converted)
        {
            new Sequence()
                .Insert(_secondsToChange + (index * _secondsBetweenCards), Transform.TweenScale(axis: 0, 0, 0.12f).OnComplete(OnGoodsChange))
                .Append(Transform.TweenScale(axis: 0, 1, 0.18f).SetEase(Ease.OutBack))
                .SetTarget(Transform);
        }
    }

    protected override void Created() => Controls.OnClick("Image_Item", () => UIMgr.instance.OpenPanel<ItemShowPanel>().ShowItem(_item.Id, _Num));

    /// <summary>Shows fragments instead of the hero: the item's value3 is the id of the fragments, value4 their number.</summary>
    private void OnGoodsChange() => Fill(SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(_item.value3)!, _item.value4, heroId: 0);

    private void Fill(ItemInfo item, int count, int heroId)
    {
        _item = item;
        _Num = count;
        var icons = UIResourcesMgr.GetInstance();
        Controls.Get<Image>("Image_Quality").Sprite = icons.GetHeroQuality(item.Quality, QualityItemType.Larger);
        Controls.Get<Image>("Image_Icon").Sprite = heroId > 0 ? icons.GetHeroIcon_Large(heroId) : icons.GetItemIcon(item.Icon);
        Controls.Get<Label>("Text_Size").Text = SchemeMgr.singleton.GetItemInfoMgr().GetItemUserNum(item); // what the item brings, such as "3d" for three days; empty for most items
        Controls.Get("Image_Piece").SetActive((EM_SuperType)item.SuperType == EM_SuperType.E_CardShard);
        Controls.Get<Label>("Text_Name").Text = count.ToString(); // despite its name, this label shows the number
        Controls.Get<Label>("Text_Hero").Text = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId) is { } hero ? Text(hero.NameId) : "";
    }
}
