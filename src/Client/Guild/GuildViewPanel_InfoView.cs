using Assets.Scripts.Sys.Guild;
using GuildMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.WorldMap;
using Vantor.UI.Guild.Invite;
using Vantor.UI.Guild.Quest;
using Vantor.UI.Guild.Tech;
using Vantor.UI.Guild.Wish;
using Vantor.UI.Mail;
using Vantor.UI.Main;

namespace Vantor.UI.Guild;

/// <summary>The tab with information about the guild and with buttons for its features.</summary>
public sealed partial class GuildViewPanel_InfoView : GuildView
{
    /// <summary>Number of the guild shop among the shops.</summary>
    private const int _guildShopId = 2;

    /// <summary>The guild features that players unlock at higher levels, in this order.</summary>
    private static readonly FunctionOpenType[] _highLevelFeatures = [Feature.GuildBoss, Feature.GuildHunt];

    private GUILD_INFO aGuildInfo = new();
    private IReadOnlyList<MEMBER_LIST_ITEM> memberList = [];
    private TimeTextCtrl timeTextCtrl = null!;

    private static GuildInfo Rules => SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo;

    public override void ShowGuildInfo(GUILD_INFO guild, IReadOnlyList<MEMBER_LIST_ITEM> members, int selfRank)
    {
        aGuildInfo = guild;
        memberList = members;
        Controls.Get<Image>("Button_TestTech").SetGrey(!GuildSettingMgr.CheckCanOperation(selfRank)); // technologies are for officers and higher ranks
        Controls.Get("Button_Mail").SetActive(GuildSettingMgr.CheckIsMasterOrDeputy(selfRank));
        Controls.Get("Button_Invite").SetActive(GuildSettingMgr.CheckIsMasterOrDeputy(selfRank));
        Write("Text_Name", $"<color=#A9B5D6>[{Label.Escape(guild.ShortName)}]</color>{Label.Escape(guild.Name)}");
        Write("Text_Power", UITools.GetInstance().ShowNumber(guild.FightingPower));
        Write("Text_Lv", $"{GameStringMgr.GetInstance().GetLv()}{guild.Level}");
        Write("Text_MasterName", Label.Escape(guild.MasterName));
        Write("Text_Lan", LanguageType.NameOf(guild.LanguageType));
        Write("Text_Declara", Label.Escape(guild.Notice));
        Write("Text_MemberCount", $"{(members.Count > 0 ? members.Count : (int)guild.MemberCount)}/{GuildSettingMgr.GetMaxMembers(guild.Level)}");
        Controls.Get<Image>("Image_Flag").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex(guild.WarFlagIndex);
        ShowFounding(guild, selfRank);
        CountDown();
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Divination", OnDivinationClick);
        Controls.OnClick("Button_Boss", OnBossClick);
        Controls.OnClick("Button_Hunting", OnHuntingClick);
        Controls.OnClick("Button_Wish", OnWishClick);
        Controls.OnClick("Button_TestTech", OnTechClick);
        Controls.OnClick("Button_Shop", static () => Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.Shops, _guildShopId));
        Controls.OnClick("Button_Mail", OnMailClick);
        Controls.OnClick("Button_Invite", () => InviteTipPanel.Open(aGuildInfo));
        Controls.OnClick("Button_Invite2", () => InviteTipPanel.Open(aGuildInfo));
        this.Hear(SysMessageTypes.SMT_Guild_BeginInviteCD, CountDown);
        Controls.ShowWhile("GO_DivinationRedPoint", GuildDivinationPanel.CanDrawCard);
        Controls.ShowWhile("GO_WishRedPoint", GuildWishPanel.HasNews);
        Controls.ShowWhile("GO_HuntRedPoint", GuildHuntPanel.HasNews);
        Controls.ShowWhile("GO_BossRedPoint", GuildQuestPanel.HasNews);
        Controls.OnClick("Button_Territory", OnTerritoryClick);
        Controls.OnClick("Button_Land", OnLandClick);
        Controls.Get<Image>("Image_Territory").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Share/Icon/Guild", "Territory.png");
        timeTextCtrl = Controls.Get("Text_Invite").AddComponent<TimeTextCtrl>();
        timeTextCtrl.TimeOverEvent += CountDown;
    }

    private void Write(string label, string text) => Controls.Get<Label>(label).Text = text;

    /// <summary>Shows how many signatures a new guild has and needs. For other guilds, shows the button to the territory.</summary>
    private void ShowFounding(GUILD_INFO guild, int selfRank)
    {
        const int signaturesText = 683080;
        var isFounding = GuildSys.GetInstance().IsGuildBeingFounded();
        Controls.Get("GO_Founding").SetActive(isFounding);
        Controls.Get("GO_Visit").SetActive(!isFounding && CanEnterTerritory(selfRank));
        Controls.Get("GO_Member").SetActive(!isFounding && !CanEnterTerritory(selfRank)); // a hint for members who can't enter the territory
        Write("Text_Member", GetMemberHint());
        Controls.Get("Button_Land").SetActive(!isFounding && SceneController.CurView is E_ViewStatus.HOME or E_ViewStatus.WORLD);
        Controls.Get("Button_Invite2").SetActive(GuildSettingMgr.CheckIsMasterOrDeputy(selfRank));
        Write("Text_Founding", Text(signaturesText, Math.Max(0, guild.MemberCount - 1).ToString(), Rules._GuildCreateCondition.SignatureNumber.ToString())); // the founder's signature doesn't count
    }

    /// <summary>Returns a text about the next guild feature that the player will unlock. If all are unlocked, the text says how members earn merit.</summary>
    private static string GetMemberHint()
    {
        const int earnMeritText = 683090;
        const int nextFunctionText = 683091;
        var next = Array.Find(_highLevelFeatures, static feature => !PlayerSys.GetInstance().CheckFunctionOpened(feature));
        return SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(next) is { } function // null if all are unlocked: next is then 0, which is no feature
            ? Text(nextFunctionText, Text(function.NameId), function.Level.ToString())
            : Text(earnMeritText);
    }

    private void OnTerritoryClick()
    {
        if (GuildSys.GetInstance().IsGuildBeingFounded())
        {
            return;
        }
        if (CanEnterTerritory(GuildSys.GetInstance().GuildData!.GuildRank))
        {
            GuildBuildingSys.GetInstance().RequestLockEdit(Lock: true); // opens the territory, unless another member is changing it
            return;
        }
        Toast(SharedTexts.RankTooLow);
    }

    /// <summary>Shows the guild's territory on the world map.</summary>
    private static void OnLandClick()
    {
        if (PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.WorldMap)
            && (SceneController.CurView == E_ViewStatus.WORLD || !MainUI.IsMapChangeBlocked(showTips: true)))
        {
            UIMgr.instance.OpenPanel<GuildViewPanel>().Close(); // OpenPanel returns the screen that is already open
            MainMapSys.GetInstance().RequestGuildLandPosition();
        }
    }

    /// <summary>Whether members of a rank may enter the guild's territory, where they change the layout of its buildings.</summary>
    private static bool CanEnterTerritory(int rank) => SchemeMgr.singleton.GetGuildInfoMgr().HasRight(rank, RightType.R80007);

    /// <summary>Opens the divination, where each member can draw one card a day for a reward.</summary>
    private static void OnDivinationClick()
    {
        // CheckFounded refuses a guild that is still being founded. The text tells the player that it has too few members.
        if (GuildViewPanel.CheckFounded(refusalText: SharedTexts.TooManyOrFewMembers))
        {
            UIMgr.instance.OpenPanel<GuildDivinationPanel>().GuildDivinationPanelCloseEvent += static canDraw => Post(SysMessageTypes.SMT_GuildQuest_DivinationState, 0, canDraw);
        }
    }

    private static void OnBossClick()
    {
        if (!GuildViewPanel.CheckFounded())
        {
            return;
        }
        var bosses = UIMgr.instance.OpenPanel<GuildQuestPanel>();
        bosses.LoadGuildBossData();
        bosses.GuildQuestPanelCloseEvent += static hasNews => Post(SysMessageTypes.SMT_GuildQuest_GBossState, 0, hasNews);
    }

    private static void OnHuntingClick()
    {
        if (GuildHuntPanel.HasNews())
        {
            PlayerSys.GetInstance().HuntingOnlineShowOnce = false; // hides the red dot until the hunt changes
        }
        Post(SysMessageTypes.SMT_Guild_HuntClickHideRedPoint);
        UIMgr.instance.OpenPanel<GuildHuntPanel>();
    }

    private static void OnWishClick()
    {
        if (GuildWishSys.GetInstance().GetSelfWishData() is { } self)
        {
            self.HintFlag = 0; // hides the red dot
        }
        Post(SysMessageTypes.SMT_GuildWish_HideRedPoint);
        UIMgr.instance.OpenPanel<GuildWishPanel>().RequestWishData();
    }

    private static void OnTechClick()
    {
        if (!GuildSettingMgr.CheckCanOperation(GuildSys.GetInstance().GuildData!.GuildRank))
        {
            Toast(SharedTexts.RankTooLow);
            return;
        }
        UIMgr.instance.OpenPanel<TechPanel>().RequestGuildTechData();
    }

    private void OnMailClick()
    {
        if (memberList.Count == 0) // not loaded yet: the player has to click again
        {
            GuildSys.GetInstance().RequestMemberList();
            return;
        }
        UIMgr.instance.OpenPanel<GuildMailSendPanel>().InitMailView(memberList);
    }

    /// <summary>Shows the seconds until the player can invite others to the guild in the world chat again.</summary>
    private void CountDown()
    {
        var seconds = SysMgr.GetInstance().SecondsUntil(GuildSys.GetInstance().NextInvitation);
        Controls.Get("GO_InviteTime").SetActive(seconds > 0);
        if (seconds > 0)
        {
            timeTextCtrl.ShowTime(seconds, styleTxt: "{0}" + GameStringMgr.GetInstance().GetTime_s(), aType: TimeTextType.Second);
        }
    }
}
