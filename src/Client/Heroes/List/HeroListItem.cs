using Vantor.Controller.Sound;
using Vantor.Data.Materials;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Compents.Hero;

/// <summary>The card of a hero. One whom the player doesn't have yet is grey, with what is there of him.</summary>
public sealed class HeroListItem : Component, ISelectableItem
{
    private ControlIndex _controls = null!;
    private int _HeroId;

    public delegate void ItemClick(int index, SceneObject cell);

    public event ItemClick? ItemClickEvent;

    public int ItemId { get; private set; }

    public void ShowHero(HeroData hero, int index)
    {
        (ItemId, _HeroId) = (index, hero.HeroId);
        var (icons, info) = (UIResourcesMgr.GetInstance(), SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)!);
        _controls.Get<Image>("Image_Hero").Sprite = icons.GetHeroIcon_Large(hero.HeroId);
        _controls.Get<Image>("Image_Race").Sprite = icons.GetHeroRaceIcon(info.Race);
        _controls.Get<Image>("Image_Quality").Sprite = icons.GetHeroQuality(info.Quality, QualityItemType.Larger);
        _controls.Get<Label>("Text_Name").Text = GameStringMgr.GetInstance().GetGameString(info.NameId);
        var canBeCalled = hero.StatusId is HeroData.CardInBag or HeroData.EnoughFragments;
        var material = hero.IsOwned || canBeCalled ? null : MaterialMgr.GetInstance().GetUIGrayMaterial();
        _controls.Get<Image>("Image_Hero").Material = _controls.Get<Image>("Image_Quality").Material = material;
        _controls.Get("Text_Active").SetActive(canBeCalled);
        _controls.Get("Image_garrison").SetActive(hero.BaseId > 0);
        _controls.Get("Image_Upgrade").SetActive(hero.IsOwned && HeroSys.GetInstance().CanUpgrade(hero));
        _controls.Get("GO_New").SetActive(HeroSys.GetInstance().IsNewHero(hero.HeroId));
        _controls.Get("GO_Level").SetActive(hero.IsOwned);
        _controls.Get<Label>("Text_Level").Text = $"{GameStringMgr.GetInstance().GetLv()}{hero.Level}";
        _controls.Get("Stars").SetActive(hero.IsOwned);
        _controls.Get("Stars").GetOrAddComponent<HeroStarCtrl>().Show(hero.Star);
        ShowFragments(hero);
    }

    public void SetSelected(bool selected) => _controls.Get("Image_Selected").SetActive(selected);

    public int GetItemId() => ItemId;

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        var button = GetComponent<Button>()!;
        ButtonCtrl.Equip(button, ButtonSoundType.Selected, ButtonAnimatonType.NONE);
        button.Clicked.Add(() =>
        {
            HeroSys.GetInstance().RemoveNewHeroList(_HeroId);
            _controls.Get("GO_New").SetActive(false);
            ItemClickEvent?.Invoke(ItemId, Owner);
        });
    }

    private void ShowFragments(HeroData hero)
    {
        var fragment = SchemeMgr.singleton.GetItemInfoMgr().GetHeroFragment(hero.HeroId);
        var bar = _controls.Get("GO_Fragments");
        bar.SetActive(!hero.IsOwned && fragment != null);
        if (fragment != null)
        {
            var held = Math.Min(fragment.Num, ItemSys.GetInstance().GetItemCount(fragment.ItemId));
            bar.Transform.Find("Bar/Text")!.Owner.GetComponent<Label>()!.Text = $"{held}/{fragment.Num}";
            bar.Transform.Find("Bar/Fill")!.Owner.GetComponent<Image>()!.FillAmount = held / (float)fragment.Num;
        }
    }
}
