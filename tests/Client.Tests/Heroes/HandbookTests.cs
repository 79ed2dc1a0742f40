using HeroMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.Sys.Item;
using Vantor.UI;
using Vantor.UI.Compents;
using Vantor.UI.Hero;
using Vantor.UI.Role;

namespace Vantor.Tests.Heroes;

/// <summary>Tests the handbook, in which each collected hero makes all heroes stronger.</summary>
public sealed class HandbookTests : IDisposable
{
    // Heroes. The items with the same ids are their fragments.
    private const int _bramble = 2001;
    private const int _fern = 2002;

    /// <summary>The item that the first levels of a page cost.</summary>
    private const int _notes = 5021;

    /// <summary>The item that the next levels cost.</summary>
    private const int _laterNotes = 5022;

    private readonly TestGame _game = TestGame.Playing();

    private static HeroMapSys Book => HeroMapSys.GetInstance();

    private static HeroData Bramble => HeroSys.GetInstance().GetHeroDataByHeroId(_bramble)!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Handbook_page_is_activated_once_and_upgraded_with_stars()
    {
        TestGame.Give(ResourceType.RT_Gold, 50_000);
        TestGame.Give(ResourceType.RT_Crystal, 50_000);
        SysMgr.GetInstance().SendGMCommand($"give {_bramble} 100");
        SysMgr.GetInstance().SendGMCommand($"give {_notes} 2");
        _game.Until(static () => ItemSys.GetInstance().GetItemCount(_bramble) == 100);
        UIMgr.instance.OpenPanel<HeroMapPanel>().Show(1);
        _game.Pass(0.5);
        Assert.Equal(("0/50", "0/12"), (_game.TextOf("Text_Pro"), _game.TextOf("Text_Found")));
        var (gems, health) = (PlayerSys.GetInstance().GetResource_Gemstone(), new HeroAttribute(Bramble).Hp_Add_f);

        Book.RequestActivateMap(_bramble); // the next click sends a second request, which must have no effect
        _game.Press("HeroMapItem1/Image_New");
        _game.Until(() => _game.IsShown("ActivateTip(Clone)"));
        _game.Pass(0.5);
        Assert.Equal((gems + 10, health + 20, 10), (PlayerSys.GetInstance().GetResource_Gemstone(), new HeroAttribute(Bramble).Hp_Add_f, Book.Exp));

        _game.Press("ActivateTip(Clone)/GO_Att4"); // a tap anywhere closes the panel
        _game.Pass(0.5);
        _game.Press("Btn_RaceMap");
        _game.Until(() => _game.IsShown("HeroRaceMapPanel(Clone)"));
        Assert.Equal(("+20", false), (_game.TextOf("AllMapAttr1/Text_Value"), _game.IsShown("Text_Tip")));
        _game.Server!.Game.Send(new MSG_RESP_HANDHOOK_LEVEL_UPGRADE { Level = 3 });
        _game.Until(() => _game.IsShown("HeroMapUpgradeTip(Clone)"));
        Assert.Equal(3, Book.Level);
        Assert.Equal("+1%", _game.TextOf("AllMapAttr2/Text_Value")); // all heroes have 1% more health

        // The next level of the hero's page requires three stars.
        Book.RequestUpgrade(_bramble);
        _game.Pass(0.5);
        Assert.Equal((1, 2), (Bramble.MapLevel, ItemSys.GetInstance().GetItemCount(_notes)));
        while (Bramble.Star < 3)
        {
            var star = Bramble.Star;
            HeroSys.GetInstance().UpgradeHeroStar(_bramble);
            _game.Until(() => Bramble.Star > star);
        }
        Book.RequestUpgrade(_bramble);
        _game.Until(static () => Bramble.MapLevel == 2);
        UIMgr.instance.OpenPanel<HeroRaceMapPanel>().Show(1);
        Assert.Equal("+2", _game.TextOf("HeroRaceMapPanel(Clone)/Text_Value")); // the last bonus, which was 1 before
        gems = PlayerSys.GetInstance().GetResource_Gemstone();
        Book.RequestActivateMap(_fern);
        _game.Until(static () => Book.Level == 1); // the handbook's real level; the test has invented the level 3 above
        _game.Until(() => PlayerSys.GetInstance().GetResource_Gemstone() == gems + 20, "10 gems for the page, and 10 for the handbook's level");
        Assert.Equal(50, Book.Exp);

        _game.Restart();
        _game.Until(static () => HeroSys.GetInstance().GetHeroList().Count == 2);
        Assert.Equal((1, 50, 2), (Book.Level, Book.Exp, Book.GetHeroMapLevel(_bramble)));
    }

    [Fact]
    public void Page_upgrade_needs_stars_first_and_then_items()
    {
        const int needsStarsText = 20180;
        var shownText = 0;
        using var listener = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_ShowMessage, (text, _) => shownText = text);
        Bramble.MapLevel = 1;
        UIMgr.instance.OpenPanel<HeroMapUpgradePanel>().Show(_bramble);
        // "0/1" says that the hero has too few stars for the page's next level.
        Assert.Equal(("0/1", "0/2"), (_game.TextOf("HeroMapUpgradePanel(Clone)/Text_Star"), _game.TextOf("Text_Item")));
        Assert.Equal($"{new HeroAttribute(Bramble).Hp_Add_f}", _game.TextOf("GO_Att2/Text_Value")); // the gain is shown beside the present value
        _game.Press("HeroMapUpgradePanel(Clone)/Btn_Upgrade");
        _game.Until(() => shownText == needsStarsText);

        Bramble.Star = 3;
        UIMgr.instance.OpenPanel<HeroMapUpgradePanel>().Show(_bramble);
        _game.Press("HeroMapUpgradePanel(Clone)/Btn_Upgrade");
        _game.Until(() => _game.IsShown("AcquisitionModePanle(Clone)") && !_game.IsShown("HeroMapUpgradePanel(Clone)"));

        // With enough stars and items for two levels, the player can upgrade the page twice in a row.
        _game.Server!.Game.ChangePlayer(PlayerSys.OwnId, static player =>
        {
            var bramble = player.Heroes.Data.First(static hero => hero.HeroId == _bramble);
            (bramble.Star, bramble.ActivateHandbook, bramble.HeroHandhookLevel) = (5, true, 1);
        });
        Bramble.Star = 5;
        SysMgr.GetInstance().SendGMCommand($"give {_notes} 2");
        SysMgr.GetInstance().SendGMCommand($"give {_laterNotes} 3");
        _game.Until(static () => ItemSys.GetInstance().GetItemCount(_laterNotes) == 3);
        UIMgr.instance.CloseAll();
        UIMgr.instance.OpenPanel<HeroMapUpgradePanel>().Show(_bramble);
        foreach (var level in (int[])[2, 3])
        {
            _game.Press("HeroMapUpgradePanel(Clone)/Btn_Upgrade");
            _game.Until(() => Bramble.MapLevel == level);
        }
    }

    [Fact]
    public void Handbook_has_room_for_any_number_of_heroes()
    {
        const int race = 1;
        var (pages, infos) = (SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapInfoList()._HeroMapList, SchemeMgr.singleton.GetHeroInfoMgr());
        foreach (var hero in pages.Keys.ToArray())
        {
            infos.GetHeroBaseInfo(hero)!.Race = race;
        }
        UIMgr.instance.OpenPanel<HeroMapPanel>().Show(race);
        _game.Pass(0.5);
        var title = BoxOf("Text_Race");
        for (var hero = 1; hero <= 3; hero++)
        {
            var picture = BoxOf($"HeroMapItem{hero}");
            Assert.True(picture.Max.Y <= title.Min.Y && picture.Max.X <= Screen.Width, $"hero {hero} is at {picture}");
        }
        Assert.False(_game.IsShown("HeroMapItem12")); // the last hero can only be seen after scrolling

        Scene.Find("GO_RaceContent")!.GetComponent<InfiniteScrollView2>()!.SetContentPosByItemId(pages.Count);
        _game.Pass(0.5);
        Assert.True(BoxOf("HeroMapItem12").Max.X <= Screen.Width);
        _game.Press("Btn_ShowHero"); // this button contains the list of portraits, which can be scrolled but lets clicks through
        _game.Until(() => _game.IsShown("HeroMapListPanel(Clone)"));

        Rect BoxOf(string name)
        {
            var element = (RectTransform)Scene.Find(name)!.Transform;
            var (min, max) = (element.ToScreen(element.Rect.Min), element.ToScreen(element.Rect.Max));
            return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }
    }

    [Fact]
    public void Handbook_sorts_heroes_by_experience_and_shows_the_maximum_level()
    {
        // The list shows the experience from all levels of a page. It sorts by the experience from the latest level alone, then by the heroes' levels.
        Bramble.MapLevel = 2; // the first level of this page gives 10 experience, the second 20: the list shows 30, but sorts by 20
        HeroSys.GetInstance().GetHeroDataByHeroId(_fern)!.MapLevel = 1; // the first level of this page already gives 20
        HeroSys.GetInstance().GetHeroDataByHeroId(_fern)!.Level = 5; // higher than Bramble's level, so Fern is first
        UIMgr.instance.OpenPanel<HeroMapListPanel>();
        var listed = Scene.FindAll<HeroMapListItem>().Select(static item => item.Owner.Controls().Get<Label>("Text_Exp").Text).Take(2);
        Assert.Equal(["20", "30"], listed);
        UIMgr.instance.CloseAll();

        UIMgr.instance.OpenPanel<HeroMapPanel>().Show(1);
        _game.Pass(0.5);
        var picture = (RectTransform)Scene.FindAll<HeroMapItem>().First().Owner.Controls().Get("Image_Hero").Transform;
        // Only the hero's shape takes touches, not the corner of the picture.
        Assert.Equal((true, false), (IsHitAt(picture.Rect.Center), IsHitAt(picture.Rect.Min + new Vector2(4))));

        Book.SetAllMapData(new() { HandhookLevel = SchemeMgr.singleton.GetHeroMapMgr().GetAllHeroMapInfoList()._AllMapList.Count });
        _game.Press("Btn_AllMap");
        _game.Until(() => _game.IsShown("HeroAllMapPanel(Clone)")); // opens even if there is no next level
        Assert.Equal("Max level", _game.TextOf("HeroAllMapPanel(Clone)/Text_Gift"));
        Assert.False(_game.IsShown("HeroAllMapPanel(Clone)/Btn_Upgrade") || _game.IsShown("HeroAllMapPanel(Clone)/AllMapAttr1"));

        bool IsHitAt(Vector2 point) => Pointers.HitFirst(picture.ToScreen(point)) == picture.Owner;
    }
}
