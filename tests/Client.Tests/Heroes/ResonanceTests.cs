using HeroMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Base;
using Vantor.UI.Role;

namespace Vantor.Tests.Heroes;

/// <summary>Tests the resonance crystal. The five heroes with the highest levels guard it. Heroes in its slots have the level of the lowest guard.</summary>
public sealed class ResonanceTests : IDisposable
{
    // Heroes, whose ids are consecutive. At first, the five from Bramble to Nerine guard the crystal.
    private const int _bramble = 2001;
    private const int _fern = 2002;
    private const int _gritta = 2003;
    private const int _nerine = 2005;
    private const int _squall = 2006;
    private const int _cinder = 2007;

    /// <summary>Id of the item star dust, with which the player pays for hero levels.</summary>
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
        for (var hero = _gritta; hero <= _cinder; hero++)
        {
            SysMgr.GetInstance().SendGMCommand($"hero {hero}");
        }
        _game.Until(static () => HeroSys.GetInstance().GetHeroList().Count == 7); // including the two with whom each player begins
        for (var hero = _bramble; hero <= _nerine; hero++)
        {
            RaiseLevel(hero, hero == _bramble ? 3 : 4); // Bramble is the lowest guard
        }
    }

    private static HeroSyncSys Resonance => HeroSyncSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Resonance_gives_heroes_the_level_of_the_lowest_guard()
    {
        var cinder = Hero(_cinder);
        OpenCrystal();
        Assert.Equal("Resonance level 3", _game.TextOf("Text_SyncLevel"));
        _game.Press("Content/Item0"); // the first slot is free, but the player must confirm it
        _game.Pass(0.5);
        Assert.Equal((0, "0"), (Resonance.MaxResonanceSlot, _game.TextOf("Text_Gem")));
        _game.Press("Btn_Buy");
        _game.Until(static () => Resonance.MaxResonanceSlot == 1);
        _game.Pass(0.3);
        _game.Press("Content/Item0");
        _game.Until(() => _game.IsShown("SelectHeroPanel(Clone)"));
        _game.Pass(0.5);
        Assert.False(_game.IsShown("SelectHeroPanel(Clone)/Item2")); // only the two heroes who aren't guards are listed
        _game.Press($"SelectHeroPanel(Clone)/Item{CellOf(_cinder)}");
        _game.Until(() => _game.IsShown("HeroSyncResultPanel(Clone)"));
        Assert.Equal((3, 1), (cinder.Level, cinder.RawLevel));
        Assert.Equal((3, false), (cinder.Clone().RawLevel, cinder.Clone().Sync)); // a copy has the resonance level as its own level
        Assert.Equal((3, true, false), (Resonance.GetHeroLevelBySync(cinder), Resonance.ExitsSlot(1), Resonance.ExitsSlot(2))); // ExitsSlot: whether a slot exists

        RaiseLevel(_bramble, 5); // the other guards, at level 4, are now the lowest
        Assert.Equal(4, cinder.Level);

        // A hero in the resonance can't gain levels. After leaving it, the hero has the former level again.
        HeroSys.GetInstance().UpgradeHeroLevel(_cinder, Exp: 0);
        OpenCrystal();
        _game.Press("Content/Item0");
        _game.Until(() => _game.IsShown("RemoveHeroPanel(Clone)"));
        Assert.Equal(("Lv.4", "Lv.1"), (_game.TextOf("HeroSyncItem1/Text_Lv"), _game.TextOf("HeroSyncItem2/Text_Lv")));
        _game.Press("RemoveHeroPanel(Clone)/Button_OK");
        _game.Until(() => !cinder.Sync);
        Assert.Equal(1, cinder.Level);
        Assert.True(Resonance.Slots[0].Cd > 0);
        var gems = PlayerSys.GetInstance().GetResource_Gemstone();
        Resonance.RequestPutSlot(_cinder, 1); // refused, because the slot is cooling down
        Resonance.RequestResetSlot(1);
        _game.Until(static () => Resonance.Slots[0].Cd == 0);
        Assert.False(cinder.Sync);
        Assert.Equal(gems - 480, PlayerSys.GetInstance().GetResource_Gemstone()); // a gem for each three minutes of a whole day
        Resonance.RequestPutSlot(_cinder, 1);
        _game.Until(() => cinder.Sync);
    }

    [Fact]
    public void Resonance_slots_are_paid_once_and_exclude_guards()
    {
        RaiseLevel(_squall, 2);
        var stones = PlayerSys.GetInstance().GetPlayerResource().GreenStone;
        Resonance.RequestUnlockSlot(1);
        Resonance.RequestUnlockSlot(2);
        Resonance.RequestUnlockSlot(2); // a second request for slot 2 must not cost anything
        Resonance.RequestPutSlot(_squall, 1);
        Resonance.RequestPutSlot(_squall, 2); // refused, because Squall already has a slot
        Resonance.RequestPutSlot(_fern, 2); // refused, because Fern is a guard
        _game.Until(static () => Resonance.HasSync(_squall));
        _game.Pass(0.5);
        Assert.Equal((2, 1), (Resonance.MaxResonanceSlot, Resonance.Slots.Count(static slot => slot.HeroId > 0)));
        Assert.Equal(stones - 20, PlayerSys.GetInstance().GetPlayerResource().GreenStone); // the first slot is free, the second one costs 20

        // When the lowest guard is reset, the next hero becomes a guard and leaves the resonance slot.
        HeroSys.GetInstance().ResetLevel(_bramble);
        _game.Until(static () => Resonance.HeroDataList.Exists(static guard => guard?.HeroId == _squall));
        Assert.False(Hero(_squall).Sync);
        Assert.Equal(2, Resonance.GetSyncLevel());
        Resonance.RequestPutSlot(_bramble, 1); // the slot is free again
        _game.Until(static () => Resonance.HasSync(_bramble));

        _game.Restart();
        _game.Until(static () => HeroSys.GetInstance().GetHeroList().Count == 7);
        Assert.Equal(2, Resonance.MaxResonanceSlot);

        // Slots that the server doesn't list are empty.
        Resonance.SetHeroMsgData(new() { MaxResonanceSlot = 3, ResonanceSlotData = { new RESONANCE_SLOT { Slot = 2 } } });
        Assert.Equal([1, 2, 3], Resonance.Slots.Select(static slot => slot.Slot).Order());
    }

    private static HeroData Hero(int id) => HeroSys.GetInstance().GetHeroDataByHeroId(id)!;

    private static int CellOf(int hero) => new HeroListSortMgr_SelectSync().GetHeroData().FindIndex(entry => entry.aData.HeroId == hero);

    private void RaiseLevel(int hero, int level)
    {
        while (Hero(hero).RawLevel < level)
        {
            var previousLevel = Hero(hero).RawLevel;
            HeroSys.GetInstance().UpgradeHeroLevel(hero, Exp: 0); // the server calculates the price itself
            _game.Until(() => Hero(hero).RawLevel > previousLevel);
        }
    }

    private void OpenCrystal()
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
