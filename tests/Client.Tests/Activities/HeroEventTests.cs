using AccountMsg;
using ActivityMsg;
using HeroMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.Sys.Item;
using Vantor.Sys.Mail;
using Vantor.Sys.Mall;
using Vantor.UI.Role;

namespace Vantor.Tests.Activities;

/// <summary>Tests the events about heroes: guest heroes, and gifts for heroes with enough stars.</summary>
public sealed class HeroEventTests : IDisposable
{
    /// <summary>The guest hero. As the player's own hero, Astrel has another id, which GetRealHeroId returns.</summary>
    private const int _astrel = 2110;

    /// <summary>The hero whose stars bring gifts. The hero's fragments have the same id.</summary>
    private const int _lumen = 2009;

    private const int _guestEvent = 1;
    private const string _guestTab = "LimitActivityTab2";
    private const int _secondsADay = 86_400;

    private readonly TestGame _game = EventTestSteps.StartAtLevel14();

    public HeroEventTests()
    {
        SysMgr.GetInstance().SendGMCommand("stage 100201"); // the gifts for stars require a stage of the expedition
        SysMgr.GetInstance().SendGMCommand($"hero {_lumen}");
        _game.Until(static () => HeroSys.GetInstance().GetHeroDataByHeroId(_lumen) != null);
        Activity_LimitHeroSys.GetInstance().RefreshLimitHeroList();
        Activity_HeroRewardSys.GetInstance().RequestLoadList();
        _game.Until(static () => Activity_HeroRewardSys.GetInstance().HasActivity());
        _game.Pass(1);
        _game.ClosePanels();
    }

    private static ulong User => PlayerSys.GetInstance().GetUserId();

    /// <summary>The guest hero; null while the hero isn't with the player.</summary>
    private static HeroData? Guest => HeroSys.GetInstance().GetHeroDataByHeroId(_astrel);

    private static int Fragments => ItemSys.GetInstance().GetItemCount(_lumen);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Guest_hero_stays_three_days_and_returns_next_week()
    {
        InviteFromTab();
        ClaimStoryReward();

        _game.PassDays(3);
        _game.Until(static () => Guest == null);
        Open(_guestTab);
        Assert.Equal("This hero has left", _game.TextOf("Text_ButtonName"));
        _game.ClosePanels();

        _game.PassDays(4);
        ActivitySys.GetInstance().RequestLoadActivityList();
        _game.Until(static () => Activity_LimitHeroSys.GetInstance().HasLimitHero());
        Invite();
        Assert.True(Guest!.Rewarded, "the story's reward is given only once");
    }

    [Fact]
    public void Guest_hero_cannot_get_a_star_or_a_level()
    {
        Invite();
        _game.ClosePanels();
        var level = Guest!.Level;
        HeroSys.GetInstance().UpgradeHeroStar(_astrel);
        _game.Pass(1);
        Assert.Equal((1, level), (Guest!.Star, Guest.Level));
        UIMgr.instance.OpenPanel<HeroShowPanel>().ShowHero(Guest);
        _game.Pass(1);
        Assert.Equal((false, "Guest hero"), (_game.IsShown("Btn_Upgrade_Level"), _game.TextOf("Text_LevelEnd")));
    }

    [Fact]
    public void Guest_hero_also_leaves_while_the_player_is_offline()
    {
        Invite();
        _game.Clock.Pass(3 * _secondsADay);
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        Assert.Null(Guest);
    }

    [Fact]
    public void Guest_hero_event_without_an_end_is_shown()
    {
        Invite();
        _game.Until(static () => !Activity_LimitHeroSys.GetInstance().HasLimitHero());
        _game.ClosePanels();
        var endless = new ACTIVITY_LIMIT_TIME { Id = _guestEvent, Type = ACTIVITY_TYPE.AtHeroLimitTime, MarkId = _astrel, Name = 20801, Desc = 610202, ExpireAt = -1 };
        _game.Server!.Game.Send(new MSG_RESP_ACTIVITY_LIST_LOAD { ActivityLimitTime = { endless } });
        _game.Until(static () => Activity_LimitHeroSys.GetInstance().HasLimitHero());
        var info = SchemeMgr.singleton.GetActivityInfoMgr().GetLimitHeroInfo(_guestEvent)!;
        (info.StartTime, info.Duration) = ("2026-12-30 23:00:00", 4);
        Open(_guestTab);
        Assert.Equal("12/30 - 01/03", _game.TextOf("Text_Time"));
    }

    [Fact]
    public void Guest_hero_can_be_invited_again_only_after_leaving()
    {
        _game.PassDays(5);
        Invite();
        _game.PassDays(2);
        Assert.False(CanInvite()); // a new week has begun, but the guest is still there
        Assert.NotNull(Guest);
        _game.PassDays(1);
        Assert.True(CanInvite());
        var ownHero = SchemeMgr.singleton.GetHeroInfoMgr().GetRealHeroId(_astrel);
        SysMgr.GetInstance().SendGMCommand($"hero {ownHero}"); // the player gets the hero for good
        _game.Until(() => HeroSys.GetInstance().GetHeroDataByHeroId(ownHero) != null);
        Assert.False(CanInvite());

        // Loads the events from the server first.
        bool CanInvite()
        {
            var isLoaded = false;
            SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Activity_LoadList, (_, _, _) => isLoaded = true);
            ActivitySys.GetInstance().RequestLoadActivityList();
            _game.Until(() => isLoaded);
            return Activity_LimitHeroSys.GetInstance().HasLimitHero();
        }
    }

    [Fact]
    public void Guest_hero_leaves_when_the_player_gets_the_real_one()
    {
        Invite();
        var ownHero = SchemeMgr.singleton.GetHeroInfoMgr().GetRealHeroId(_astrel);
        SysMgr.GetInstance().SendGMCommand($"hero {ownHero}");
        _game.Until(() => HeroSys.GetInstance().GetHeroDataByHeroId(ownHero) != null && Guest == null);
    }

    [Fact]
    public void Guest_hero_can_be_invited_again_after_a_wrong_clock_is_corrected()
    {
        const int clockError = 40 * _secondsADay;
        Invite();
        _game.Clock.SetAhead(clockError);
        RestartWithServer();
        Assert.Null(Guest);
        _game.Clock.SetBack(clockError);
        RestartWithServer();
        Invite();

        void RestartWithServer()
        {
            _game.StopServer();
            _game.StartServer(); // the clock of a running server never goes back
            _game.Restart();
            _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"), "the island");
            _game.Pass(1);
        }
    }

    [Fact]
    public void Guest_hero_cannot_be_upgraded_and_leaves_when_expired()
    {
        const int leavingHero = 2004;
        const int stayingHero = _astrel; // first a guest, then the player's own
        const int guestTime = 30; // seconds until a guest leaves
        Send(leavingHero, isGuest: true);
        Send(stayingHero, isGuest: true);
        _game.Until(static () => HeroSys.GetInstance().GetHeroDataByHeroId(stayingHero) is { IsGuest: true });
        Assert.False(HeroSyncSys.GetInstance().CanSync(stayingHero) || HeroSys.GetInstance().CanUpgrade(HeroSys.GetInstance().GetHeroDataByHeroId(stayingHero)!));
        Send(stayingHero, isGuest: false); // as if the player had drawn the hero's card
        _game.Until(static () => HeroSys.GetInstance().GetHeroDataByHeroId(stayingHero) is { IsGuest: false });
        _game.Clock.Pass(2 * guestTime);
        _game.Until(static () => HeroSys.GetInstance().GetHeroDataByHeroId(leavingHero) == null);
        _game.Pass(2);
        Assert.NotNull(HeroSys.GetInstance().GetHeroDataByHeroId(stayingHero));

        void Send(int hero, bool isGuest) => _game.Server!.Game.Send(new MSG_NOTICE_ADD_HERO { Data = { new HERO_INFO { HeroId = hero, Level = 1, Star = 1, IsLimitHero = isGuest, ExpireAt = isGuest ? SysMgr.Now + guestTime : 0 } } });
    }

    [Fact]
    public void Hero_stars_bring_gifts_and_premium_adds_more()
    {
        Open("LimitActivityTab1"); // the gifts for stars
        const int freeGift = 5; // fragments of the hero
        const int premiumGift = 15;
        var fragments = Fragments;
        _game.Claim("Item0/Button_Reward");
        Assert.Equal(fragments + freeGift, Fragments);
        _game.Press("Button_Unlock"); // offers premium, which adds a second gift for each star
        _game.Pass(1);
        _game.Press("Btn_Buy");
        _game.Press("Btn_Ok");
        _game.Until(static () => Activity_HeroRewardSys.GetInstance().CanReward());
        _game.Pass(1);
        _game.Claim("Item0/Button_Reward");
        Assert.Equal(fragments + freeGift + premiumGift, Fragments);
        const int bothGifts = BattlePassSys.Free + BattlePassSys.Premium;
        var starGifts = Activity_HeroRewardSys.GetInstance().GetHeroRewardData()[0];
        var levels = Activity_HeroRewardSys.GiftLevelsOf(starGifts); // one for each number of stars
        Activity_HeroRewardSys.GetInstance().RequestReward(starGifts, levels[0], bothGifts); // can only be claimed once
        Activity_HeroRewardSys.GetInstance().RequestReward(starGifts, levels[1], bothGifts); // requires two stars
        _game.Pass(1);
        Assert.Equal(fragments + freeGift + premiumGift, Fragments);
        _game.ClosePanels();

        // Gifts that the player has reached but not claimed arrive by mail.
        _game.Server!.Game.ChangePlayer(User, static player => player.Heroes.Data.First(static hero => hero.HeroId == _lumen).Star = 2);
        var mailsWithGifts = MailSys.GetInstance().GetAttachmentNum();
        _game.PassDays(7);
        Assert.True(MailSys.GetInstance().GetAttachmentNum() > mailsWithGifts);
        Assert.False(Activity_HeroRewardSys.IsPayMode(Activity_HeroRewardSys.GetInstance().GetHeroRewardData()[0])); // premium lasts only for a week
    }

    /// <summary>The publisher extends or ends the event while the player looks at the offer.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Premium_gifts_are_sold_until_the_event_ends(bool isExtended)
    {
        Open("LimitActivityTab1"); // the gifts for stars
        _game.Press("Button_Unlock");
        _game.Pass(1);
        var extended = Activity_HeroRewardSys.GetInstance().GetHeroRewardData().Select(static gifts => new ST_HERO_REWARD_TOKEN(gifts) { EndTm = gifts.EndTm + _secondsADay });
        _game.Server!.Game.Send(new MSG_PUSH_HERO_REWARD_TOKEN_INFO { HeroList = { isExtended ? extended : [] } });
        _game.Pass(1);
        _game.Press("Btn_Buy");
        _game.Pass(1);
        Assert.Equal(isExtended, _game.IsShown("Btn_Ok")); // orders the gifts in the store
    }

    /// <summary>Invites the guest hero without opening the event's tab.</summary>
    private void Invite()
    {
        Activity_LimitHeroSys.GetInstance().RequestGetLimitHero(_guestEvent);
        _game.Until(static () => Guest is { IsGuest: true }, "the guest");
    }

    /// <summary>Invites the guest hero as a player does.</summary>
    private void InviteFromTab()
    {
        Open(_guestTab);
        _game.Press("Image_Race"); // shows which races are strong against which
        _game.Until(() => _game.TextOf("Text_Race") == "Star");
        _game.Pass(1);
        _game.Press(Key.Escape);
        _game.Pass(1);
        Assert.Equal("Joins you for 3 days", _game.TextOf("Text_ButtonName"));
        _game.Press("Button_Open");
        if (Guest == null)
        {
            _game.Press("Button_Open"); // a double click must not open the card draws
        }
        _game.Until(static () => Guest is { IsGuest: true });
        _game.Pass(1);
        Assert.True(_game.IsShown("HeroFirstShow(Clone)"));
        _game.ClosePanels();
        Assert.False(Activity_LimitHeroSys.GetInstance().HasLimitHero());
    }

    /// <summary>Claims the reward for reading the guest hero's story.</summary>
    private void ClaimStoryReward()
    {
        UIMgr.instance.OpenPanel<HeroShowPanel>().ShowHero(Guest!);
        _game.Pass(1);
        Assert.True(_game.IsShown("Image_Reward_Flag"));
        _game.Press("Btn_Tab2_2"); // the story
        _game.Press("StoryReward");
        _game.Until(static () => Guest!.Rewarded);
        _game.Until(() => !_game.IsShown("Image_Reward_Flag"));
        _game.ClosePanels();
    }

    private void Open(string tab)
    {
        _game.Press("Btn_LimitActivity");
        _game.Until(() => _game.IsShown(tab));
        _game.Pass(1);
        _game.Press(tab);
        _game.Pass(1);
    }
}
