using Vantor.Controller.Sound;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.UI.Role;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Compents.Hero;

/// <summary>The card of a hero. One whom the player doesn't have yet is grey, with what is there of him.</summary>
public sealed class HeroListItem : SkinPart, ISelectableItem
{
    private int _HeroId;

    public delegate void ItemClick(int index, SceneObject cell);

    public event ItemClick? ItemClickEvent;

    public int ItemId { get; private set; }

    public void ShowHero(HeroData hero, int index)
    {
        ItemId = index;
        _HeroId = hero.HeroId;
        var (icons, info) = (UIResourcesMgr.GetInstance(), SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)!);
        Controls.Get<Image>("Image_Hero").Sprite = icons.GetHeroIcon_Large(hero.HeroId);
        Controls.Get<Image>("Image_Race").Sprite = icons.GetHeroRaceIcon(info.Race);
        Controls.Get<Image>("Image_Quality").Sprite = icons.GetHeroQuality(info.Quality, QualityItemType.Larger);
        Controls.Get<Label>("Text_Name").Text = Text(info.NameId);
        var canBeCalled = hero.StatusId is HeroData.CardInBag or HeroData.EnoughFragments;
        Controls.Get<Image>("Image_Hero").SetGrey(!hero.IsOwned && !canBeCalled);
        Controls.Get<Image>("Image_Quality").SetGrey(!hero.IsOwned && !canBeCalled);
        Controls.Get("Text_Active").SetActive(canBeCalled);
        Controls.Get("Image_garrison").SetActive(hero.BaseId > 0);
        Controls.Get("Image_Upgrade").SetActive(hero.IsOwned && HeroSys.GetInstance().CanUpgrade(hero));
        Controls.Get("GO_New").SetActive(HeroSys.GetInstance().IsNewHero(hero.HeroId));
        Controls.Get("GO_Level").SetActive(hero.IsOwned);
        Controls.Get<Label>("Text_Level").Text = $"{GameStringMgr.GetInstance().GetLv()}{hero.Level}";
        Controls.Get<Label>("Text_Level").Color = UITools.GetInstance().CreateColorByHex(hero.Sync ? HeroSyncItem.Shared : "#FFFFFF");
        Controls.Get("Stars").SetActive(hero.IsOwned);
        Controls.Get("Stars").GetOrAddComponent<HeroStarCtrl>().Show(hero.Star);
        ShowFragments(hero);
    }

    public void SetSelected(bool selected) => Controls.Get("Image_Selected").SetActive(selected);

    public int GetItemId() => ItemId;

    protected override void Created()
    {
        var button = GetComponent<Button>()!;
        ButtonCtrl.Equip(button, ButtonSoundType.Selected, ButtonAnimatonType.NONE);
        button.Clicked.Add(() =>
        {
            HeroSys.GetInstance().RemoveNewHeroList(_HeroId);
            Controls.Get("GO_New").SetActive(false);
            ItemClickEvent?.Invoke(ItemId, Owner);
        });
    }

    private void ShowFragments(HeroData hero)
    {
        var fragment = SchemeMgr.singleton.GetItemInfoMgr().GetHeroFragment(hero.HeroId);
        var bar = Controls.Get("GO_Fragments");
        bar.SetActive(!hero.IsOwned && fragment != null);
        if (fragment != null)
        {
            var held = Math.Min(fragment.Num, ItemSys.GetInstance().GetItemCount(fragment.ItemId));
            bar.Transform.Find("Bar/Text")!.Owner.GetComponent<Label>()!.Text = $"{held}/{fragment.Num}";
            bar.Transform.Find("Bar/Fill")!.Owner.GetComponent<Image>()!.FillAmount = held / (float)fragment.Num;
        }
    }
}
