using HeroMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Base;
using Vantor.UI.Role;

namespace Vantor.Tests.Heroes;

/// <summary>Tests the resonance crystal. The five heroes with the highest levels guard it. Heroes in its slots have the level of the lowest guard.</summary>
public sealed class ResonanceTests : IDisposable
{
    // A hero, and the item star dust, which the levels of heroes cost. The other heroes in these tests have the next ids, up to 2007.
    private const int _bramble = 2001;
    private const int _dust = 134;

    private readonly TestGame _game = TestGame.Playing();

    public ResonanceTests()
    {
        TestGame.Give(ResourceType.RT_Exp, 100_000);
        TestGame.Give(ResourceType.RT_Crystal, 100_000);
        SysMgr.GetInstance().SendGMCommand($"give {_dust} 500");
        TestGame.Give(ResourceType.RT_Gold, 100_000);
        TestGame.Give(ResourceType.RT_Gem, 1000);
        TestGame.Give(ResourceType.RT_GreenStone, 1000);
        TestGame.Give(ResourceType.RT_AccountExp, 5000);
        for (var hero = 2003; hero <= 2007; hero++)
        {
            SysMgr.GetInstance().SendGMCommand($"hero {hero}");
        }
        _game.Until(static () => HeroSys.GetInstance().GetHeroList().Count == 7); // with the two that each player begins with
        for (var hero = _bramble; hero <= 2005; hero++)
        {
            Raise(hero, hero == _bramble ? 3 : 4);
        }
    }

    private static HeroSyncSys Resonance => HeroSyncSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Resonance_gives_heroes_the_level_of_the_lowest_guard()
    {
        var cinder = Hero(2007);
        Open();
        Assert.Equal("Resonance level 3", _game.TextOf("Text_SyncLevel"));
        _game.Press("Content/Item0"); // the first slot is free, but must be confirmed, too
        _game.Pass(0.5);
        Assert.Equal((0, "Free"), (Resonance.MaxResonanceSlot, _game.TextOf("Text_Gem")));
        _game.Press("Btn_Buy");
        _game.Until(static () => Resonance.MaxResonanceSlot == 1);
        _game.Pass(0.3);
        _game.Press("Content/Item0");
        _game.Until(() => _game.IsShown("SelectHeroPanel(Clone)"));
        _game.Pass(0.5);
        _game.Press($"SelectHeroPanel(Clone)/Item{CellOf(2007)}");
        _game.Until(() => _game.IsShown("HeroSyncResultPanel(Clone)"));
        Assert.Equal((3, 1), (cinder.Level, cinder.RawLevel));
        Assert.Equal((3, false), (cinder.Clone().RawLevel, cinder.Clone().Sync)); // a copy has the shared level as its own
        Assert.Equal((3, true, false), (Resonance.GetHeroLevelBySync(cinder), Resonance.ExitsSlot(1), Resonance.ExitsSlot(2))); // ExitsSlot: whether a slot exists

        Raise(_bramble, 4);
        Assert.Equal(4, cinder.Level);

        // A hero in the resonance can't gain levels. After leaving it, the hero has the former level again.
        HeroSys.GetInstance().UpgradeHeroLevel(2007, Exp: 0);
        Resonance.RequestRemoveSlot(2007, 1);
        _game.Until(() => !cinder.Sync);
        Assert.Equal(1, cinder.Level);
        Assert.True(Resonance.Slots[0].Cd > 0);
        var gems = PlayerSys.GetInstance().GetResource_Gemstone();
        Resonance.RequestPutSlot(2007, 1); // refused, because the slot is cooling down
        Resonance.RequestResetSlot(1);
        _game.Until(static () => Resonance.Slots[0].Cd == 0);
        Assert.False(cinder.Sync);
        Assert.Equal(gems - 480, PlayerSys.GetInstance().GetResource_Gemstone()); // a gem for each three minutes of a whole day
    }

    [Fact]
    public void Resonance_slots_are_paid_once_and_exclude_guards()
    {
        Raise(2006, 2);
        var stones = PlayerSys.GetInstance().GetPlayerResource().GreenStone;
        Resonance.RequestUnlockSlot(1);
        Resonance.RequestUnlockSlot(2);
        Resonance.RequestUnlockSlot(2);
        Resonance.RequestPutSlot(2006, 1);
        Resonance.RequestPutSlot(2006, 2);
        Resonance.RequestPutSlot(2002, 2); // refused, because this hero is a guard
        _game.Until(static () => Resonance.HasSync(2006));
        _game.Pass(0.5);
        Assert.Equal((2, 1), (Resonance.MaxResonanceSlot, Resonance.Slots.Count(static slot => slot.HeroId > 0)));
        Assert.Equal(stones - 20, PlayerSys.GetInstance().GetPlayerResource().GreenStone); // the first slot is free, the second one costs 20

        // When the lowest guard is reset, the next hero becomes a guard and leaves the resonance slot.
        HeroSys.GetInstance().ResetLevel(_bramble);
        _game.Until(static () => Resonance.HeroDataList.Exists(static guard => guard?.HeroId == 2006));
        Assert.False(Hero(2006).Sync);
        Assert.Equal(2, Resonance.GetSyncLevel());

        _game.Restart();
        _game.Until(static () => HeroSys.GetInstance().GetHeroList().Count == 7);
        Assert.Equal(2, Resonance.MaxResonanceSlot);

        // Slots that aren't listed are empty.
        Resonance.SetHeroMsgData(new() { MaxResonanceSlot = 3, ResonanceSlotData = { new RESONANCE_SLOT { Slot = 2 } } });
        Assert.Equal([1, 2, 3], Resonance.Slots.Select(static slot => slot.Slot).Order());
    }

    private static HeroData Hero(int id) => HeroSys.GetInstance().GetHeroDataByHeroId(id)!;

    private static int CellOf(int hero) => new HeroListSortMgr_SelectSync().GetHeroData().FindIndex(entry => entry.aData.HeroId == hero);

    private void Raise(int hero, int level)
    {
        while (Hero(hero).RawLevel < level)
        {
            var now = Hero(hero).RawLevel;
            HeroSys.GetInstance().UpgradeHeroLevel(hero, Exp: 0); // the server calculates the price itself
            _game.Until(() => Hero(hero).RawLevel > now);
        }
    }

    private void Open()
    {
        do // closes the panels that announce new levels and heroes
        {
            UIMgr.instance.CloseAll();
            _game.Pass(2);
        }
        while (UIMgr.instance.HasPanel(UILayer.Input));
        UIMgr.instance.OpenPanel<HeroSyncPanel>();
        _game.Pass(0.5);
    }
}
