using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.Sys.Item;
using Vantor.UI;
using Vantor.UI.Role;

namespace Vantor.Tests.Heroes;

/// <summary>Tests runes, which make a hero stronger.</summary>
public sealed class RuneTests : IDisposable
{
    /// <summary>Id of a hero.</summary>
    private const int _bramble = 2001;

    /// <summary>The item that opens a hero's rune.</summary>
    private const int _key = 5413;

    /// <summary>Star dust, the item that pays for upgrades of a rune.</summary>
    private const int _dust = 134;

    private readonly TestGame _game = TestGame.Playing();

    private static HeroData Bramble => HeroSys.GetInstance().GetHeroDataByHeroId(_bramble)!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Rune_is_opened_upgraded_and_exchanged()
    {
        SysMgr.GetInstance().SendGMCommand($"give {_key} 2");
        SysMgr.GetInstance().SendGMCommand($"give {_dust} 1000");
        TestGame.Give(ResourceType.RT_Gem, 1000);
        TestGame.Give(ResourceType.RT_Exp, 9_000_000);
        TestGame.Give(ResourceType.RT_Crystal, 9_000_000);
        TestGame.Give(ResourceType.RT_AccountExp, 40_000);
        HeroRuneSys.GetInstance().RequestOpen(_bramble); // refused, because the hero's level is too low
        while (Bramble.Level < 40)
        {
            var (level, breakLv) = (Bramble.Level, Bramble.BreakLv);
            HeroSys.GetInstance().UpgradeHeroLevel(_bramble, Exp: 0); // the server takes the price from its table
            HeroSys.GetInstance().RequestBreak(_bramble);
            _game.Until(() => Bramble.Level > level || Bramble.BreakLv > breakLv);
        }
        Assert.Equal((0, 2), (Bramble.RuneId, ItemSys.GetInstance().GetItemCount(_key))); // the refused request has used no key
        do // closes the panels that announce new levels
        {
            UIMgr.instance.CloseAll();
            _game.Pass(2);
        }
        while (UIMgr.instance.HasPanel(Vantor.UI.Base.UILayer.Input));

        UIMgr.instance.OpenPanel<HeroShowPanel>().ShowHero(Bramble);
        _game.Pass(0.5);
        _game.Press("Btn_Rune");
        _game.Pass(0.5);
        _game.Press("Btn_Upgrade/Condition1"); // the price, which is one key
        Assert.Equal("Count: 2", _game.TextOf("ItemShowPanel(Clone)/Text_Num")); // how many keys the player has
        _game.Press(Key.Escape);
        _game.Pass(0.5);
        var dust = ItemSys.GetInstance().GetItemCount(_dust);
        _game.Press("Btn_Upgrade/Button");
        _game.Press("Btn_Upgrade/Button"); // the second click must not use the second key
        _game.Until(static () => Bramble.RuneId > 0);
        _game.Pass(1);
        Assert.Equal(1, ItemSys.GetInstance().GetItemCount(_key));

        var mark = MarkOf(Bramble);
        while (Bramble.RuneLevel < 2)
        {
            _game.Press("Btn_Upgrade/Button");
            _game.Pass(1);
        }
        _game.Until(() => ItemSys.GetInstance().GetItemCount(_dust) == dust - 20, "the price");
        _game.Press("Btn_Draw/Button");
        _game.Pass(1);
        Assert.Equal(mark, MarkOf(Bramble)); // the exchange must be confirmed first
        _game.Press("Btn_Buy");
        _game.Until(() => MarkOf(Bramble) != mark);
        Assert.Equal(2, Bramble.RuneLevel);

        // With a slow server, the player may ask for another rune again. The second exchange would replace a rune that the player hasn't seen.
        _game.Pass(1);
        HeroRuneSys.GetInstance().RequestDrawRune(_bramble);
        Scene.Find("HeroRunePanel(Clone)")!.Controls().Get("Btn_Draw").Controls().Get<Button>("Button").Click(); // before the answer
        _game.Pass(1);
        Assert.False(_game.IsShown("Btn_Buy"));
    }

    [Fact]
    public void Gain_in_power_is_the_difference_of_the_displayed_values()
    {
        const int rune = 101; // raises the power to 1026.9, and its next level to 1122.8; players see 1026 and 1122
        _game.Server!.Game.ChangePlayer(PlayerSys.OwnId, static player => player.Heroes.Data.First(static hero => hero.HeroId == _bramble).RuneId = rune);
        (Bramble.Level, Bramble.RuneId) = (40, rune);
        SysMgr.GetInstance().SendGMCommand($"give {_dust} 1000");
        _game.Until(static () => ItemSys.GetInstance().GetItemCount(_dust) > 0);
        UIMgr.instance.OpenPanel<HeroRunePanel>().Show(Bramble);
        _game.Press("Btn_Upgrade/Button");
        _game.Until(() => _game.IsShown("Text_Power_Add"));
        Assert.Equal("+96", _game.TextOf("Text_Power_Add"));
    }

    /// <summary>Returns the id that a hero's rune keeps at all its levels.</summary>
    private static int MarkOf(HeroData hero) => SchemeMgr.singleton.GetHeroRuneInfoMgr().GetHeroRuneInfo(hero.RuneId)!.Mark;
}
