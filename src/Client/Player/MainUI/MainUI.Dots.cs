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

/// <content>
/// The part of the main screen with the red dots on its buttons, which mean that something is available there. To add a dot, add its rule
/// to one of the lists.
/// </content>
public sealed partial class MainUI
{
    /// <summary>Maximum number of red dots. Further dots are small and blue.</summary>
    private const int _maxRedDots = 5;

    /// <summary>Size of a small blue dot, compared to a red one.</summary>
    private const float _hintScale = 0.7f;

    /// <summary>Dots for gifts and finished work, the most important first.</summary>
    private static readonly (string Dot, FunctionOpenType Function, Func<bool> IsShown)[] _gifts =
    [
        ("Image_Mail_Flag", Feature.Mail, MailCorner.ShowMailFlag),
        ("RedPoint_Activity", Feature.EventCentre, static () => ActivityBasePanel.HasReward),
        ("Image_KingExpedition_Flag", Feature.Expedition, static () => KingExpeditionSys.GetInstance().HasFullBox()),
        ("Image_Draw_Flag", Feature.CardDraw, ShowDrawFlag),
        ("Image_Mall_Flag", Feature.Mall, ShowMallRedPoint),
        ("Image_QuestList_Flag", Feature.MainQuests, static () => QuestPanel.HasNews),
        ("RewardBox_Flag", Feature.SkyArena, static () => RewardBarSys.GetInstance().hasReward),
        ("Image_FstCharge_Flag", Feature.FirstTopUp, static () => ActivitySys.GetInstance().CheckFirstRecharge()),
        ("Image_LimitActivity_Flag", Feature.LimitedTimeEvents, static () => OperatingActivitiesPanel.HasReward),
        ("Image_Guild_Flag", Feature.Guild, GuildCorner.ShowGuildRedFlag),
        ("Image_AchievementMenu_Flag", Feature.Achievements, HasAchievementReward),
        ("Image_OnlineRewardRedPoint", Feature.EventCentre, static () => ActivitySys.GetInstance().HasOnlineReward()),
    ];

    /// <summary>Dots for things that the player could use or change. They are never red.</summary>
    private static readonly (string Dot, FunctionOpenType Function, Func<bool> IsShown)[] _hints =
    [
        ("Image_PlayerHeadFlag", Feature.Profile, ShowAchievementFlag),
        ("Image_Role_Flag", Feature.Heroes, static () => CanImproveHeroes), // drawn as an arrow: a hero can be activated or improved, also through the handbook or the resonance crystal
        ("Image_Item_Flag", Feature.Bag, ShowImage_Item_Flag),
    ];

    /// <summary>The features that the player has opened since something new happened there. Their dots are hidden.</summary>
    private static readonly HashSet<FunctionOpenType> _seenFeatures = [];

    /// <summary>The dots of <see cref="_gifts"/>.</summary>
    private Image[] _giftDots = [];

    /// <summary>The dot for the main quest. It is always red, so the other red dots get its picture.</summary>
    private Image _redDot = null!;

    /// <summary>The dot for the bag. It is always blue, so the other blue dots get its picture.</summary>
    private Image _hintDot = null!;

    private static bool HasAchievementReward() => IsOpen(Feature.Achievements) && AchievementSys.GetInstance().CheckCanReward(AchievementSys.All);

    /// <summary>Whether the player can unlock a portrait, change the name for free, or claim the reward for an achievement.</summary>
    private static bool ShowAchievementFlag() => PlayerSys.GetInstance().CheckFaceId() || PlayerSys.GetInstance().CheckChangeName() || HasAchievementReward();

    /// <summary>Whether the player can draw heroes for free or with tickets, or claim a reward for the number of draws.</summary>
    private static bool ShowDrawFlag() =>
        !HeroCardSys.GetInstance().IsFreeGet() // IsFreeGet: today's free draw is used up
        || HeroCardSys.GetInstance().CanItemDraw() || HeroCardSys.GetInstance().CanNumReward();

    private static bool ShowMallRedPoint() => MallSys.GetInstance().showRedPoint || MallPanel_Shop.HasFreeItem;

    private static bool ShowImage_Item_Flag() => ItemSys.GetInstance().CheckItemIsShowRedPoint();

    private void RegisterSysMsg_Dots()
    {
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, ResetSeenFeatures);
        this.Hear(SysMessageTypes.SMT_PlayerLevelUpdate, ResetSeenFeatures);
        foreach (var change in (SysMessageTypes[])[SysMessageTypes.SMT_PlayerResourceUpdate, SysMessageTypes.SMT_HeroSync_Unlock])
        {
            this.Hear(change, () => _seenFeatures.Remove(Feature.Heroes));
        }
    }

    private void ResetSeenFeatures()
    {
        _seenFeatures.Remove(Feature.Heroes);
        _seenFeatures.Remove(Feature.Bag);
    }

    private void InitDots()
    {
        _seenFeatures.Clear();
        (_redDot, _hintDot) = (Controls.Get<Image>("Image_Quest_Flag"), Controls.Get<Image>("Image_Item_Flag"));
        _giftDots = [.. _gifts.Select(gift => Controls.Get<Image>(gift.Dot))];
        foreach (var (dot, function, isShown) in _gifts.Concat(_hints))
        {
            Controls.ShowWhile(dot, () => HasNews(function, isShown));
        }
    }

    /// <summary>
    /// Whether a feature has something that the player hasn't seen yet. When the feature has nothing left, removes it from <see cref="_seenFeatures"/>, so
    /// that the feature's dot appears for the next thing.
    /// </summary>
    private bool HasNews(FunctionOpenType function, Func<bool> isShown)
    {
        var isNeeded = IsOpen(function) && isShown();
        if (!isNeeded || (function == Feature.CardDraw && HeroCardSys.GetInstance().CanNumReward())) // the reward for draws has a dot until it is claimed
        {
            _seenFeatures.Remove(function);
        }
        return isNeeded && !_seenFeatures.Contains(function);
    }

    /// <summary>Makes only the most important dots red. Called every frame.</summary>
    private void ColorDots()
    {
        var redDots = _redDot.Owner.ActiveInHierarchy ? 1 : 0;
        foreach (var dot in _giftDots)
        {
            var isRed = !dot.Owner.ActiveInHierarchy || ++redDots <= _maxRedDots; // hidden dots don't count
            var picture = (isRed ? _redDot : _hintDot).Sprite;
            if (dot.Sprite != picture) // setting the same picture again would redraw the interface
            {
                dot.Sprite = picture;
                dot.Transform.LocalScale = new Vector3(isRed ? 1 : _hintScale);
            }
        }
    }
}
