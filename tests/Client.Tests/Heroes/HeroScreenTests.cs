using AccountMsg;
using HeroMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.Sys.Item;
using Vantor.UI;
using Vantor.UI.Base;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;
using Vantor.UI.Role;

namespace Vantor.Tests.Heroes;

/// <summary>Tests the screens in which the player views, summons and upgrades heroes.</summary>
public sealed partial class HeroScreenTests : IDisposable
{
    // Heroes. The items with the same ids are their fragments.
    private const int _bramble = 2001;
    private const int _fern = 2002;
    private const int _gritta = 2003;

    // Ids of items. Negative ids stand for resources.
    private const int _experience = -6;
    private const int _playerExperience = -10;
    private const int _crystal = -3;
    private const int _dust = 134;

    private readonly TestGame _game = TestGame.Playing();

    private static uint Crystals => PlayerSys.GetInstance().GetPlayerResource().Crystal;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Back_key_closes_an_open_menu_before_its_screen()
    {
        OpenList();
        _game.Press("Button_Sort");
        Assert.True(_game.IsShown("Image_Menu"));
        _game.Press(Key.Escape);
        Assert.Equal((false, true), (_game.IsShown("Image_Menu"), UIMgr.instance.PanelOpened<RoleListViewPanel>()));
        _game.Press(Key.Escape);
        Assert.False(UIMgr.instance.PanelOpened<RoleListViewPanel>());

        UIMgr.instance.OpenPanel<Vantor.UI.Guild.GuildListPanel>();
        _game.Pass(1);
        _game.Press("Button_Language");
        Assert.True(_game.IsShown("DropdownCover"));
        _game.Press(Key.Escape);
        Assert.Equal((false, true), (_game.IsShown("DropdownCover"), UIMgr.instance.PanelOpened<Vantor.UI.Guild.GuildListPanel>()));
    }

    [Fact]
    public void Hero_is_summoned_from_fragments_and_upgraded()
    {
        Give(_gritta, 10);
        _game.Until(() => ItemSys.GetInstance().GetItemCount(_gritta) == 10);
        OpenList();
        Assert.Equal(("2/12", "Gritta the Hammer"), (_game.TextOf("Text_Count"), _game.TextOf("Item0/Text_Name")));
        var joined = 0;
        using var listening = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_Item_SHARD_TO_HERO, (hero, _) => joined = hero);
        _game.Press("Item0");
        _game.Until(() => joined == _gritta && HeroSys.GetInstance().GetHeroDataByHeroId(_gritta) != null);
        _game.Until(() => _game.TextOf("Text_Count") == "3/12");
        _game.Until(() => _game.IsShown("HeroFirstShow(Clone)"), "the introduction of the new hero");
        _game.Pass(1);
        _game.Press(Key.Escape);
        _game.Pass(4); // until the message about the new hero has disappeared
        Assert.Equal(0, ItemSys.GetInstance().GetItemCount(_gritta));

        _game.Server!.Game.Send(new MSG_RESP_UPDATERESOURCE { ResType = -_crystal, ResValue = 0 }); // too little for an upgrade
        _game.Until(() => Crystals == 0);
        _game.Press($"Item{FindListIndex("Gritta")}");
        _game.Until(() => _game.IsShown("Btn_Upgrade_Star"));
        Assert.Equal("Gritta", _game.TextOf("Text_Nike"));
        Give(_crystal, 1); // the server also sends the crystals that the player already had
        _game.Until(() => Crystals > 0);
        var (gritta, health) = (HeroSys.GetInstance().GetHeroDataByHeroId(_gritta)!, _game.TextOf("GO_Att2/Text_Value"));
        var (crystals, price) = (Crystals, _game.TextOf("Btn_Upgrade_Level/Condition2"));
        _game.Press("Btn_Upgrade_Level/Button");
        _game.Until(() => gritta.Level == 2);
        _game.Until(() => _game.TextOf("GO_Att2/Text_Value") != health);
        Assert.StartsWith("+", _game.TextOf("GO_Att2/Text_AddValue"));
        Assert.Equal(price, $"{crystals - Crystals}");
        _game.Press("Btn_Right");
        Assert.False(_game.IsShown("GO_Att2/Text_AddValue")); // the next hero hasn't gained anything
        _game.Press("Btn_Left");

        Give(_gritta, 10);
        _game.Until(() => _game.IsShown("Image_StarUp_Flag"), "the mark for a new star");
        _game.Press("Btn_Upgrade_Star/Button");
        _game.Until(() => _game.IsShown("Text_Star2"));
        Assert.Equal((2, 0), (gritta.Star, ItemSys.GetInstance().GetItemCount(_gritta)));
        _game.Pass(0.5);
        _game.Press("HeroStarUpgradeShow(Clone)/Button_Box");
        _game.Until(() => !_game.IsShown("Text_Star2"));

        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("Btn_Upgrade_Star"));
        _game.Pass(0.5);
        _game.Press($"Item{FindListIndex("Gritta")}");
        _game.Until(() => _game.IsShown("Btn_Upgrade_Star"));
        Assert.StartsWith("+", _game.TextOf("GO_Att2/Text_AddValue")); // the gains of the last star
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("Btn_Upgrade_Star"));
        _game.Pass(0.5);
        _game.Press(Key.Escape);
        _game.Pass(0.5);
        Assert.False(_game.IsShown("Text_Count"));
    }

    [Fact]
    public void Level_is_paid_once_if_the_player_clicks_again_before_the_answer()
    {
        Give(_experience, 1000);
        Give(_crystal, 1000);
        var fern = HeroSys.GetInstance().GetHeroDataByHeroId(_fern)!;
        var level = fern.Level;
        HeroSys.GetInstance().UpgradeHeroLevel(_fern, Exp: 0);
        HeroSys.GetInstance().UpgradeHeroLevel(_fern, Exp: 0);
        _game.Pass(1);
        Assert.Equal(level + 1, fern.Level);
    }

    /// <summary>With a slow server, the player can be back in the list before the answer.</summary>
    [Fact]
    public void List_shows_an_upgrade_that_is_answered_late()
    {
        Give(_experience, 1000);
        Give(_crystal, 1000);
        Give(_fern, 100);
        OpenList();
        var card = $"Item{FindListIndex("Fern")}";
        _game.Press(card);
        _game.Until(() => _game.IsShown("Btn_Upgrade_Star"));
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("Btn_Upgrade_Star"));
        _game.Pass(0.5);
        var power = _game.TextOf("Text_HeroPower");
        HeroSys.GetInstance().UpgradeHeroStar(_fern); // as if the answer to a click in the hero's screen came late
        _game.Until(() => _game.TextOf($"{card}/Text_Level") == "Lv.2", "the new star");
        Assert.NotEqual(power, _game.TextOf("Text_HeroPower"));
        HeroSys.GetInstance().UpgradeHeroLevel(_fern, Exp: 0);
        _game.Until(() => _game.TextOf($"{card}/Text_HeroLevel").EndsWith('2'), "the new level");
    }

    [Fact]
    public void Hero_needs_a_breakthrough_after_level_20()
    {
        Give(_experience, 1_000_000);
        Give(_crystal, 1_000_000);
        Give(_dust, 100);
        Give(_playerExperience, 3000); // brings the player to level 10, where heroes may rise above level 20
        _game.Until(() => PlayerSys.GetInstance().GetHeroLimitLevel() > 20);
        var fern = HeroSys.GetInstance().GetHeroDataByHeroId(_fern)!;
        var experience = PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_Exp];
        while (fern.Level < 20)
        {
            var level = fern.Level;
            HeroSys.GetInstance().UpgradeHeroLevel(_fern, Exp: 0); // the server calculates the cost itself
            _game.Until(() => fern.Level > level);
        }
        do // closes the panels that announce new levels
        {
            UIMgr.instance.CloseAll();
            _game.Pass(2);
        }
        while (UIMgr.instance.HasPanel(UILayer.Input));
        OpenList();
        _game.Press($"Item{FindListIndex("Fern")}");
        _game.Until(() => _game.IsShown("Btn_Upgrade_Level"));
        Assert.Equal("Break through", _game.TextOf("Btn_Upgrade_Level/Text_Name"));
        _game.Press("Btn_Upgrade_Level/Button");
        _game.Until(() => _game.IsShown("BreakInfo(Clone)"));
        Assert.Equal("40", Scene.Find("BreakInfo(Clone)")!.Controls().Get<Label>("Text_Value").Text); // the highest level after the breakthrough
        Assert.Equal("5", _game.TextOf("BreakInfo(Clone)/Condition2")); // the price in star dust
        var dust = ItemSys.GetInstance().GetItemCount(_dust);
        _game.Press("Btn_Upgrade/Button");
        _game.Until(() => (fern.BreakLv, fern.Level) == (20, 21), "the level after the breakthrough");
        _game.Until(() => ItemSys.GetInstance().GetItemCount(_dust) == dust - 5, "the cost");
        _game.Until(() => _game.TextOf("Btn_Upgrade_Level/Text_Name") == "Level up");

        // Resetting the hero returns everything that the levels have cost.
        _game.Press("Btn_Reset");
        _game.Pass(0.5);
        _game.Press("Btn_Upgrade2/Button");
        _game.Until(() => (fern.BreakLv, fern.Level) == (0, 1));
        _game.Until(() => PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_Exp] == experience);

        // Above level 60, a reset costs gems.
        TestGame.Give(ResourceType.RT_Gem, 100);
        _game.Until(static () => PlayerSys.GetInstance().GetResource_Gemstone() >= 100);
        fern.Level = 61;
        UIMgr.instance.CloseAll();
        UIMgr.instance.OpenPanel<HeroResetPanel>().ShowHero(fern);
        _game.Press("Btn_Upgrade2/Button");
        Assert.Contains("100", _game.TextOf("ConfirmPanel(Clone)/Text_Message"));
    }

    [Fact]
    public void Hero_story_gives_a_reward_once()
    {
        OpenList();
        _game.Press($"Item{FindListIndex("Bramble")}");
        _game.Until(() => _game.IsShown("Image_Reward_Flag"));
        var gems = PlayerSys.GetInstance().GetResource_Gemstone();
        _game.Press("Btn_Tab2_2");
        _game.Press("StoryReward");
        _game.Until(() => _game.IsShown("GO_Rewards"));
        Assert.Equal(gems + 10, PlayerSys.GetInstance().GetResource_Gemstone());
        Assert.False(_game.IsShown("Image_Reward_Flag"));
    }

    [Fact]
    public void Gains_of_stars_and_breakthroughs_are_previewed()
    {
        var fern = HeroSys.GetInstance().GetHeroDataByHeroId(_fern)!;
        fern.Level = 10; // the highest level for a hero of this player
        UIMgr.instance.OpenPanel<HeroShowPanel>().ShowHero(fern);
        Assert.False(_game.IsShown("Btn_Upgrade_Level"));
        _game.Press("Button_Info");
        Assert.Equal(("Fern", "Archer"), (_game.TextOf("LevelInfoTip(Clone)/Text_Name"), _game.TextOf("Text_Job")));
        CloseTips();

        _game.Press("Btn_Stars");
        _game.Pass(0.5);
        Assert.Equal((true, false), (_game.IsShown("Item0/Image_Selected"), _game.IsShown("Item1/Image_Selected")));
        CloseTips();

        _game.Press("Talent1/Btn_Talent2"); // the lock that covers a talent until the hero has it
        Assert.Equal((false, "The first breakthrough waits at level 20."), (_game.IsShown("Item0"), _game.TextOf("Text_Empty")));
        CloseTips();
        _game.ReachLevel(20);
        Assert.Equal(60, PlayerSys.GetInstance().GetHeroLimitLevel());
        UIMgr.instance.CloseAll();
        UIMgr.instance.OpenPanel<HeroStarUpgradeTip>().ShowBreak(_fern);
        _game.Pass(0.5);
        Assert.Equal((true, false), (_game.IsShown("Item2"), _game.IsShown("Item3"))); // three breakthroughs: at the levels 20, 40 and 60

        // The third breakthrough upgrades the first talent (TalentCtr1_1 shows it before, TalentCtr1_2 after) and brings the second one.
        _game.Press("Item2");
        _game.Pass(0.5);
        Assert.Equal("60", _game.TextOf("Text_Value_Old")); // the highest level without this breakthrough
        Assert.StartsWith("+", _game.TextOf("HeroBreakTip(Clone)/Text_AddValue"));
        Assert.Equal(("2", "3"), (LevelOf("TalentCtr1_1"), LevelOf("TalentCtr1_2")));
        // The second talent is locked before, but not after.
        Assert.Equal((true, false), (_game.IsShown("TalentCtr2_1/Btn_Talent2"), _game.IsShown("TalentCtr2_2/Btn_Talent2")));
        _game.Press("TalentCtr1_2/Btn_Talent");
        Assert.Equal("Unlocks with the breakthrough at level 60", _game.TextOf("Text_unlcok"));
        _game.Press("Button_Last"); // shows the previous level of the talent
        Assert.Equal("Unlocks with the breakthrough at level 40", _game.TextOf("Text_unlcok"));
        fern.BreakLv = 40;
        _game.Press("Button_Last");
        Assert.Equal("Unlocked", _game.TextOf("Text_unlcok"));

        string LevelOf(string talent) => _game.TextOf($"{talent}/Text")[^1..];
    }

    [Fact]
    public void Hero_list_can_show_free_heroes_and_star_progress()
    {
        HeroSys.GetInstance().GetHeroDataByHeroId(_fern)!.BaseId = 7; // guards building 7, so only Bramble is free
        HeroSys.GetInstance().GetHeroDataByHeroId(_bramble)!.Level = 7;
        Give(_bramble, 5);
        _game.Until(() => ItemSys.GetInstance().GetItemCount(_bramble) == 5);
        UIMgr.instance.OpenPanel<GarrisonPanel>(); // has the controls that a list of heroes needs
        new HeroListView(Scene.Find("GarrisonPanel(Clone)")!.Controls(), HeroListType.NoUser, HeroCardKind.Stars).ShowHeroList();
        _game.Pass(0.5);
        var card = Assert.Single(Scene.FindAll<HeroListItem3>());
        Assert.Equal("5/10", card.Owner.Controls().Get<Label>("Text_Pro").Text);
        Assert.EndsWith("1", card.Owner.Controls().Get<Label>("Text_Level").Text); // the number of stars: "Lv.1" beside a picture of a star
    }

    [Fact]
    public void Hero_can_be_rotated_by_dragging()
    {
        OpenList();
        _game.Pass(2); // until the hero has arrived
        var hero = Scene.FindAll<HeroStage>().Single().Owner.GetComponentInChildren<Animator>()!.Transform;
        var before = hero.LocalEulerAngles.Y;
        _game.Drag("GO_Hero", new Vector2(200, 0));
        Assert.NotEqual(before, hero.LocalEulerAngles.Y);
    }

    [Fact]
    public void Tips_explain_which_race_beats_which()
    {
        UIMgr.instance.OpenPanel<RaceRelationTip>();
        Assert.Contains("20%", _game.TextOf("RaceRelationTip(Clone)/Text_Desc"));
        UIMgr.instance.OpenPanel<RaceRelationTip5>();
        Assert.Contains("20%", _game.TextOf("RaceRelationTip5(Clone)/Text_Desc"));
    }

    [Fact]
    public void Race_bonus_depends_on_the_most_frequent_races()
    {
        Assert.Equal((0, 0), RacesOf().BindRace);
        Assert.Equal((2, 3), RacesOf(2, 2, 2, TeamRaces.StarRace, 3, 3).BindRace); // the two most frequent races
        Assert.Equal((3, 2), RacesOf(2, 2, 2, 3, 3).BindRace2); // how many heroes of these races the bonus requires
        Assert.Equal((1, 0), RacesOf(TeamRaces.StarRace, TeamRaces.StarRace, 1).BindRace); // heroes of the star race count for the other race
        Assert.Equal((3, 4), RacesOf(3, 3, 4, 4).BindRace);
        Assert.Equal(0, RacesOf(3, 3).GetRelationId(TeamRaces.ShadowBonus)); // the level of this bonus
        Assert.True(RacesOf(1, 1, 1, 1, 1).GetRelationId(TeamRaces.SameRaceBonus) > 0);

        static TeamRaces RacesOf(params int[] races) => new(races, HeroInfoMgr.GetRaceRelationshipInfo);
    }

    [Fact]
    public void Race_bonus_changes_with_the_team()
    {
        var control = new SceneObject("control").AddComponent<HeroRaceRelationCtrl>();
        control.InitHeroList([_bramble]);
        control.AddHero(_fern); // a hero of the same race
        Assert.Equal((2, 1), (control.GetBindCount(1), control.GetLvId())); // the number of heroes of race 1, and the icon for level 1 of the bonus
        control.RemoveHero(_bramble);
        Assert.Equal((1, 0), (control.GetBindCount(1), control.GetLvId()));
    }

    [Fact]
    public void Sort_order_is_saved_when_a_race_is_selected()
    {
        const int descending = 1;
        const int ascending = 2;
        OpenList();
        for (var press = 0; press < 2; press++) // choosing the same order again reverses it
        {
            _game.Press("Button_Sort");
            _game.Press("Button_Sort_Item1");
        }
        Assert.Equal(descending, SavedOrder()); // the new order is only saved when the player selects a race
        _game.Press("Button_Race_Item2");
        Assert.Equal(ascending, SavedOrder());
        _game.Press("Button_Race_Item3");
        Assert.Equal("Gritta the Hammer", _game.TextOf("Item0/Text_Name"));
        _game.Press("Item0");
        _game.Until(() => _game.TextOf("Text_UnLock") == "Collect this hero's card to unlock", "the hero's screen");

        static int SavedOrder() => UserDataManager.GetInstance().GetInt("HeroListSort_SortLevel", descending);
    }

    [Fact]
    public void Hero_card_shows_stars_and_hides_optional_parts()
    {
        HeroSys.GetInstance().GetHeroDataByHeroId(_bramble)!.Level = 40;
        OpenList();
        Assert.Equal("Lv.1", _game.TextOf("Item0/Text_Level")); // the number of stars, not the hero's level
        var card = Scene.FindAll<HeroListItem>().First();
        card.SetSelected(true);
        card.SetShowStatus(ShowStatus.CARD); // removes the selection: CARD is for the card draw, where no card is selected
        card.SetNameTextVisible(false);
        Assert.Equal((false, false), (_game.IsShown("Item0/Image_Selected"), _game.IsShown("Item0/Text_Name")));

        // If the stars have a button, a click on them reports their number.
        var (stars, pressed) = (SceneObject.Instantiate(card.Owner.Controls().Get("Stars")), 0);
        stars.GetOrAddComponent<Button>();
        var control = stars.AddComponent<HeroStarCtrl>();
        control.StarClickEvent += star => pressed = star;
        control.Show(3);
        stars.GetComponent<Button>()!.Click();
        Assert.Equal(3, pressed);

        // Two of the stars 6 to 10 are covered by the stars 11 and 12.
        control.Show(12);
        Assert.Equal(0.4f, stars.Transform.Find("Fill2")!.Owner.GetComponent<Image>()!.FillAmount);
    }

    [Theory]
    [InlineData("+5%", "5")]
    [InlineData("-7", "-7")]
    public void Plus_and_percent_signs_are_removed_from_gains(string gain, string number) => Assert.Equal(number, HeroAttributeShow.FormateValue(gain));

    [Fact]
    public void Soldiers_do_not_count_for_the_most_frequent_races()
    {
        const int soldier = 60001;
        var heroes = HeroSys.GetInstance();
        heroes.Clear();
        // BaseId is the id of the building in which the hero or soldier is.
        _game.Server!.Game.Send(new MSG_DBSERVER_HEROINFO
        {
            Data = { new HERO_INFO { HeroId = _bramble }, new HERO_INFO { HeroId = _gritta, BaseId = 7 }, new HERO_INFO { HeroId = soldier, BaseId = 8 } },
        });
        _game.Until(() => heroes.GetSoliderList().Count == 1);
        _game.Server.Game.Send(new MSG_RESP_HERO_BIND_BUILDBASE { HeroId = _bramble, BaseId = 9 });
        _game.Until(() => heroes.GetHeroDataByBaseId(9) != null);
        Assert.Equal((2, 1), heroes.GetBindRace()); // the races of Gritta and Bramble

        Assert.Equal(2, heroes.GetHeroList().Count); // without the soldier
        Assert.NotNull(heroes.GetHeroDataByHeroId(soldier)); // also finds soldiers
        Assert.Null(heroes.GetHeroDataByBaseId(8)); // soldiers aren't guards
    }

    [Fact]
    public void Hero_attributes_grow_with_level_and_breakthrough()
    {
        var star = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(_bramble, 1)!.aHeroStarInfo;
        var hero = HeroData.Of(new HERO_INFO { HeroId = _bramble, Level = 1, Star = 1 });
        Assert.Equal(star.Hp, new HeroAttribute(hero).Hp_Add_f);

        hero.Level = 18; // 17 levels above the first are ten steps of growth, since a step takes 1.7 levels
        Assert.Equal(Math.Round(star.Hp * Math.Pow(1 + (star.HpC / 10_000.0), 10)), new HeroAttribute(hero).Hp_Add_f);
        var power = new HeroAttribute(hero).GetPower();
        hero.BreakLv = 20;
        Assert.True(new HeroAttribute(hero).GetPower() > power * 1.03);
        Assert.Equal(Color.Parse("#22cf2a"), HeroAttributeShow.GetQuiltyColor(new HeroInfo { aHeroBaseInfo = new() { Quality = 1 } }));
        Assert.Equal(Color.Black, HeroAttributeShow.GetQuiltyColor(new HeroInfo { aHeroBaseInfo = new() { Quality = 6 } })); // an unknown quality
    }

    private void CloseTips()
    {
        _game.Press(Key.Escape);
        _game.Pass(0.5);
    }

    private void Give(int item, int count) => SysMgr.GetInstance().SendGMCommand($"give {item} {count}");

    private void OpenList()
    {
        _game.Pass(0.5);
        _game.Press("Btn_Menu_Role");
        _game.Until(() => _game.IsShown("Text_Count"));
        _game.Pass(0.5);
    }

    private int FindListIndex(string hero) => Enumerable.Range(0, 12).First(i => _game.TextOf($"Item{i}/Text_Name").StartsWith(hero, StringComparison.Ordinal));
}
