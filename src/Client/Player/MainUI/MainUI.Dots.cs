using Assets.Scripts.Sys.Arena;
using Vantor.Sys.Activity;
using Vantor.Sys.HeroCard;
using Vantor.Sys.Item;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Mall;
using Vantor.Sys.Quest;
using Vantor.UI.Activity;
using Vantor.UI.Activity.OperatingActivities;
using Vantor.UI.Quest;
using Vantor.UI.Shop;

namespace Vantor.UI.Main;

/// <summary>
/// The part of the main screen with the red dots on its buttons, which mean that something is available there. To add a dot, add its rule:
/// all rules are checked twice a second.
/// </summary>
public sealed partial class MainUI
{
    /// <summary>Maximum number of dots that are red at a time. Further dots look like hints until there are fewer red ones.</summary>
    private const int _maxRedDots = 5;

    /// <summary>Dots for gifts and finished work, the most important first.</summary>
    private static readonly (string Dot, FunctionOpenType Feature, Func<bool> IsShown)[] _gifts =
    [
        ("Image_Mail_Flag", FunctionOpenType.邮件, MailCorner.ShowMailFlag),
        ("RedPoint_Activity", FunctionOpenType.活动中心, static () => ActivityBasePanel.HasReward),
        ("Image_KingExpedition_Flag", FunctionOpenType.试炼幻境, static () => KingExpeditionSys.GetInstance().HasFullChest()),
        ("Image_Draw_Flag", FunctionOpenType.抽卡, ShowDrawFlag),
        ("Image_Mall_Flag", FunctionOpenType.商城, ShowMallRedPoint),
        ("Image_QuestList_Flag", FunctionOpenType.主线任务, static () => QuestPanel.HasNews),
        ("RewardBox_Flag", FunctionOpenType.天空竞技场, static () => RewardBarSys.GetInstance().hasReward),
        ("Image_FstCharge_Flag", FunctionOpenType.首充, static () => ActivitySys.GetInstance().CheckFirstRecharge()),
        ("Image_LimitActivity_Flag", FunctionOpenType.限时活动, static () => OperatingActivitiesPanel.HasReward),
        ("Image_Guild_Flag", FunctionOpenType.联盟, GuildCorner.ShowGuildRedFlag),
        ("Image_AchievementMenu_Flag", FunctionOpenType.成就, HasAchievement),
        ("Image_OnlineRewardRedPoint", FunctionOpenType.活动中心, static () => ActivitySys.GetInstance().HasOnlineReward()),
    ];

    /// <summary>Dots for things that the player could use or change. They are never red.</summary>
    private static readonly (string Dot, FunctionOpenType Feature, Func<bool> IsShown)[] _hints =
    [
        ("Image_PlayerHeadFlag", FunctionOpenType.战斗力, ShowAchievementFlag),
        ("Image_Role_Flag", FunctionOpenType.英雄, static () => HERO_FLAG),
        ("Image_Item_Flag", FunctionOpenType.背包, ShowImage_Item_Flag),
    ];

    /// <summary>
    /// Features that the player has just opened. Their dots stay hidden until something changes. The dot for drawing heroes returns only after
    /// there was nothing to draw.
    /// </summary>
    private readonly HashSet<FunctionOpenType> _seenFeatures = [];

    private double _nextDotCheck;

    private static bool HasAchievement() => IsOpen(FunctionOpenType.成就) && AchievementSys.GetInstance().CheckCanReward(AchievementSys.All);

    /// <summary>Whether the player's portrait has a dot: for another portrait, a free change of name, or an achievement.</summary>
    private static bool ShowAchievementFlag() => PlayerSys.GetInstance().CheckFaceId() || PlayerSys.GetInstance().CheckChangeName() || HasAchievement();

    private static bool ShowDrawFlag() => !HeroCardSys.GetInstance().IsFreeGet() || HeroCardSys.GetInstance().CanItemDraw() || HeroCardSys.GetInstance().CanNumReward();

    private static bool ShowMallRedPoint() => MallSys.GetInstance().showRedPoint || MallPanel_Shop.HasFreeGood;

    private static bool ShowImage_Item_Flag() => ItemSys.GetInstance().CheckItemIsShowRedPoint();

    private void RegisterSysMsg_Dots()
    {
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, ResetSeenFeatures);
        this.Hear(SysMessageTypes.SMT_PlayerLevelUpdate, ResetSeenFeatures);
        foreach (var change in (SysMessageTypes[])[SysMessageTypes.SMT_PlayerResourceUpdate, SysMessageTypes.SMT_HeroSync_Unlock])
        {
            this.Hear(change, () => _seenFeatures.Remove(FunctionOpenType.英雄));
        }
    }

    private void ResetSeenFeatures()
    {
        _seenFeatures.Remove(FunctionOpenType.英雄);
        _seenFeatures.Remove(FunctionOpenType.背包);
    }

    private void ShowDots()
    {
        if (Time.Now < _nextDotCheck)
        {
            return;
        }
        _nextDotCheck = Time.Now + RedDots.Pause;
        if (HeroCardSys.GetInstance().CanNumReward())
        {
            _seenFeatures.Remove(FunctionOpenType.抽卡); // the dot stays until the reward is claimed
        }
        var redDot = Controls.Get<Image>("Image_Quest_Flag");
        var hint = Controls.Get<Image>("Image_Item_Flag");
        var redDots = redDot.Owner.ActiveInHierarchy ? 1 : 0;
        foreach (var gift in _gifts)
        {
            var dot = ShowDot(gift);
            var isRed = !dot.ActiveInHierarchy || ++redDots <= _maxRedDots;
            dot.GetComponent<Image>()!.Sprite = (isRed ? redDot : hint).Sprite;
            dot.Transform.LocalScale = new Vector3(isRed ? 1 : 0.7f);
        }
        Array.ForEach(_hints, hint => ShowDot(hint));
    }

    private SceneObject ShowDot((string Dot, FunctionOpenType Feature, Func<bool> IsShown) rule)
    {
        var dot = Controls.Get(rule.Dot);
        var isWaiting = IsOpen(rule.Feature) && rule.IsShown();
        if (!isWaiting)
        {
            _seenFeatures.Remove(rule.Feature);
        }
        dot.SetActive(isWaiting && !_seenFeatures.Contains(rule.Feature));
        return dot;
    }
}
