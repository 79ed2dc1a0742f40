using ArenaMsg;
using BattleServerMsg;
using Google.Protobuf;
using HeroMsg;
using Vantor.BattleEngine;
using Vantor.LocalServices;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;
using Vantor.UI.Role;

namespace Vantor.Tests.Heroes;

/// <summary>
/// Checks that heroes fight with the values that the screens show. Only breakthroughs differ: the screens add the gain of a breakthrough once, the
/// battle rules add it for each talent.
/// </summary>
public sealed class HeroValuesTests : IDisposable
{
    private const int _brambleHeroId = 2001;

    private readonly TestGame _game = TestGame.Playing();
    private readonly string _battleReportFile = Path.GetTempFileName();

    public void Dispose()
    {
        _game.Dispose();
        File.Delete(_battleReportFile);
    }

    /// <param name="pageLevel">Level of each hero's page in the handbook; 0 for no page.</param>
    /// <param name="runeId">Id of each hero's rune; 0 for none. The last two digits are the rune's level.</param>
    /// <param name="handbookLevel">Level of the handbook itself.</param>
    /// <param name="resonanceLevel">Level of the resonance crystal's five guards, which all other heroes share; 0 for no resonance.</param>
    [Theory]
    [InlineData(1, 1, 0, 0, 0, 0)]
    [InlineData(39, 3, 20, 1, 0, 1)]
    [InlineData(40, 4, 40, 2, 203, 3)]
    [InlineData(73, 7, 60, 4, 302, 6)]
    [InlineData(100, 10, 80, 5, 105, 10)]
    [InlineData(1, 2, 0, 3, 205, 2, 61)]
    public void Hero_fights_with_the_displayed_values(int level, int star, int breakLevel, int pageLevel, int runeId, int handbookLevel, int resonanceLevel = 0)
    {
        var player = new PlayerState { Heroes = new() { HandhookLevel = handbookLevel } };
        var table = SchemeMgr.singleton.GetHeroInfoMgr();
        foreach (var hero in table.GetHeroInfoListByType(HeroType.HT_ARMY)!)
        {
            player.Heroes.Data.Add(new HERO_INFO
            {
                HeroId = hero.Id,
                Level = level,
                Star = Math.Min(star, hero.StartInfoList.Count), // guest heroes only have one star
                BreakLevel = breakLevel,
                BaseId = 1, // all heroes who are stationed in a building take part in the battle
                ActivateHandbook = pageLevel > 0,
                HeroHandhookLevel = pageLevel,
                RuneId = runeId,
                RuneLv = runeId % 100,
            });
        }
        if (resonanceLevel > 0)
        {
            FillResonanceSlots(player.Heroes, resonanceLevel);
        }
        HeroSys.GetInstance().Clear();
        _game.Server!.Game.Send(player.Heroes);
        _game.Until(() => HeroSys.GetInstance().GetHeroList().Count == player.Heroes.Data.Count && HeroMapSys.GetInstance().Level == handbookLevel);

        var battle = StartBattle(player);
        Assert.Equal(12_000, battle.Definitions.RaceDamage(race: 1, target: 2)); // in ten-thousandths: the grove is strong against stone
        var armies = battle.Players.Find(static fighter => !fighter.IsDefender)!.Armies;
        Assert.Equal(player.Heroes.Data.Count, armies.Count);
        foreach (var army in armies)
        {
            var (hero, inBattle) = (HeroSys.GetInstance().GetHeroDataByHeroId(army.Arg.tableId)!, UnitMaker.ValuesOf(army, battle.Definitions.Hero(army.Arg.tableId, army.Arg.star)!.Value));
            var shown = new HeroAttribute(hero);
            var gain = SchemeMgr.singleton.GetBreakLvInfoMgr().GetBreakLvInfo(hero.HeroId, hero.BreakLv);
            var furtherTalents = Math.Max(0, (gain?.TalentList.Count ?? 0) - 1);
            Assert.Equal(
                (hero.HeroId, shown.Hp_Add_f + (furtherTalents * (gain?.HpAdd ?? 0)), shown.Atk_Add_f + (furtherTalents * (gain?.AtkAdd ?? 0)), shown.Armor_Add_f + (furtherTalents * (gain?.ArmorAdd ?? 0)), shown.Crit_Add, shown.Hit_Add, shown.Dodge_Add, Measure.FromTableSpeed(shown.Move_Add)),
                (hero.HeroId, inBattle.Health, inBattle.Attack, inBattle.Armor, inBattle.Crit, inBattle.Hit, inBattle.Dodge, inBattle.Speed));
            var attack = battle.Definitions.Skill(battle.Definitions.Hero(army.Arg.tableId, army.Arg.star)!.Value.skills[0])!;
            Assert.Equal(shown.Cooldown_Add, attack.Arg.coolDown / (1 + (army.Handbook.bskillcd / 10_000.0)), tolerance: 1.0);
            Assert.True(inBattle.AttackMax > inBattle.Attack); // the damage varies
        }
    }

    [Fact]
    public void Building_has_the_displayed_health_in_battle()
    {
        const int goldMine = 2;
        var player = _game.Server!.Game.SimulatedPlayers.All.MaxBy(static player => player.Buildings.Count)!;
        var level = player.Buildings.First(static building => building.BuildingId == goldMine).Level;
        var shown = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(goldMine, level)!.aBuildingLevelInfo.Hp;
        Assert.Equal(shown, StartBattle(player).Players.Find(static fighter => !fighter.IsDefender)!.Buildings.First(static unit => unit.TableId == goldMine).MaxHealth);
    }

    [Fact]
    public void Own_handbook_does_not_strengthen_heroes_of_other_players()
    {
        const int handbookLevel = 10;
        var other = new PROXY_HERO_DATA { HeroId = _brambleHeroId, Level = 1, Star = 1 };
        var (otherPower, ownPower) = (HeroAttributeShow.GetPowerSum([other]), HeroAttributeShow.GetPowerSum_Self([_brambleHeroId]));
        Assert.Equal(otherPower, ownPower);

        HeroMapSys.GetInstance().SetAllMapData(new() { HandhookLevel = handbookLevel });
        Assert.Equal(otherPower, HeroAttributeShow.GetPowerSum([other]));
        Assert.True(HeroAttributeShow.GetPowerSum_Self([_brambleHeroId]) > ownPower);
        Assert.True(HeroAttributeShow.GetPowerSum([new(other) { HandhookLv = 5 }]) > otherPower);
    }

    [Fact]
    public void Hero_power_of_the_player_matches_the_hero_cards()
    {
        TestGame.Give(ResourceType.RT_Exp, 90_000);
        TestGame.Give(ResourceType.RT_Crystal, 90_000);
        TestGame.Give(ResourceType.RT_Gold, 90_000);
        TestGame.Give(ResourceType.RT_AccountExp, 5000);
        for (var level = 2; level < 6; level++)
        {
            HeroSys.GetInstance().UpgradeHeroLevel(_brambleHeroId, Exp: 0); // the server calculates the cost itself
            _game.Until(() => HeroSys.GetInstance().GetHeroDataByHeroId(_brambleHeroId)!.Level == level);
        }
        _game.Pass(1);
        var powerOnCards = HeroSys.GetInstance().GetHeroList().Sum(static hero => new HeroAttribute(hero).GetPower());
        Assert.Equal((long)powerOnCards, (long)PlayerSys.GetInstance().GetPlayerData().PowerData!.HeroPower);
    }

    [Fact]
    public void Attribute_rows_show_gains_and_losses()
    {
        const int fernHeroId = 2002;
        UIMgr.instance.OpenPanel<HeroAttributesTip>();
        var skin = Scene.Find("HeroAttributesPanel(Clone)")!.Controls();
        var (weak, strong) = (new HeroAttribute(new HeroData { HeroId = _brambleHeroId, Star = 1 }), new HeroAttribute(new HeroData { HeroId = _brambleHeroId, Star = 10 }));
        var row = skin.Get("GO_Att27").Controls(); // the row with HpRate
        foreach (var label in (string[])["Text_Value_Old", "Text_NextAddValue"]) // this row lacks these labels, which rows of other skins have
        {
            row.ControNamelList.Add(label);
            row.ControObjlList.Add(SceneObject.Instantiate(row.Get("Text_AddValue"), row.Transform));
        }
        HeroAttributeShow.ShowHeroAttribute(skin, strong, before: weak);
        Assert.Equal($"+{strong.HpRate - weak.HpRate}%", GainOf(27));
        Assert.Equal($"{weak.HpRate}%", row.Get<Label>("Text_Value_Old").Text);
        Assert.Equal($"{weak.HpRate - strong.HpRate}", row.Get<Label>("Text_NextAddValue").Text); // the opposite difference, from the strong hero to the weak one
        HeroAttributeShow.ShowHeroAttribute(skin, weak, before: strong, hidesUnchanged: true);
        Assert.Equal($"{weak.HpRate - strong.HpRate}", GainOf(27));
        // Row 13 is hidden, because its value is the same.
        Assert.Equal((false, true), (skin.Get("GO_Att13").ActiveSelf, skin.Get("GO_Att2").ActiveSelf));

        HeroAttributeShow.ShowHeroAttribute(skin, new HeroAttribute(new HeroData { HeroId = fernHeroId }), before: weak);
        Assert.Equal("-300", GainOf(11)); // milliseconds between two attacks

        string GainOf(int row) => skin.Get($"GO_Att{row}").Controls().Get<Label>("Text_AddValue").Text;
    }

    [Fact]
    public void Pictures_show_the_skill_the_race_and_two_talents()
    {
        var hero = new HeroAttribute(new HeroData { HeroId = _brambleHeroId, Star = 1 });
        Picture[] pictures = [new(), new(), new(), new(), new()];
        HeroAttributeShow.ShowAttributeImage(hero, pictures);
        Assert.Equal([hero.SkillImage, 1, 101301, 101401, -1], pictures.Select(static picture => picture.Id)); // there is nothing for the fifth picture
    }

    private static void FillResonanceSlots(MSG_DBSERVER_HEROINFO heroes, int guardLevel)
    {
        foreach (var guard in heroes.Data.Take(5))
        {
            (guard.Level, guard.BreakLevel) = (guardLevel, guardLevel / 20 * 20); // a breakthrough at every 20th level
        }
        heroes.ChooseCrystalGuards();
        foreach (var (hero, index) in heroes.Data.Skip(5).Select(static (hero, index) => (hero, index)))
        {
            heroes.ResonanceSlotData.Add(new RESONANCE_SLOT { Slot = index + 1, HeroId = hero.HeroId });
        }
    }

    private sealed class Picture : IAttributeShow
    {
        public int Id { get; private set; } = -1;

        public void Show(int id) => Id = id;

        public void SetSelected(bool selected)
        {
        }

        public bool IsSelected() => false;
    }

    /// <summary>Begins a battle in which a player attacks a dungeon.</summary>
    private BattleEngine.Battle StartBattle(PlayerState player)
    {
        var scheduler = BattleScheduler.singleton;
        File.WriteAllBytes(_battleReportFile, NewReport(player).ToByteArray());
        scheduler.ShowBattleRecord(new Uri(_battleReportFile).AbsoluteUri).Forget();
        _game.Until(() => scheduler.comp_DataMgr != null && BattleLibrary.Find(scheduler.comp_DataMgr.battleID)?.Players.Count == 2, "the battle");
        return BattleLibrary.Find(scheduler.comp_DataMgr!.battleID)!;
    }

    /// <summary>Creates a battle report. The game server's code provides the data of the heroes.</summary>
    private MSG_BATTLE_REPORT NewReport(PlayerState player)
    {
        var tables = _game.Server!.Game.Tables;
        var fighter = Participants.Attacker(player, tables);
        fighter.PlayerId = 1;
        return new() { BattleId = 77, InitiatorId = 1, TargetId = 2, BattleType = (int)E_CombatType.Trial, Players = { fighter, Participants.Defender(tables.Get<DungeonInfoList>()._List[1], tables) } };
    }
}
