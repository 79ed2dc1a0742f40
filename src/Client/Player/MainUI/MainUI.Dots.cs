using Assets.Scripts.Sys.Arena;
using Vantor.Sys.Activity;
using Vantor.Sys.Activity.OperatingActivities;
using Vantor.Sys.Hero;
using Vantor.Sys.HeroCard;
using Vantor.Sys.Item;
using Vantor.Sys.Mail;
using Vantor.Sys.Mall;

namespace Vantor.UI.Main;

/// <summary>
/// Red dots: something waits behind a button. After any change on which one of them may rest, all are looked at again, once in the
/// frame. A feature with a dot adds its rule and the messages that tell of changes.
/// </summary>
public sealed partial class MainUI
{
    private static readonly (string Dot, FunctionOpenType Feature, Func<bool> IsShown)[] _dots =
    [
        ("Image_PlayerHeadFlag", FunctionOpenType.战斗力, static () => PlayerSys.GetInstance().CheckFaceId() || PlayerSys.GetInstance().CheckChangeName()),
        ("Image_Role_Flag", FunctionOpenType.英雄, static () => HERO_FLAG = ItemSys.GetInstance().CheckHeroActivationStatus() || HeroSys.GetInstance().CanUpgrade()),
        ("Image_Draw_Flag", FunctionOpenType.抽卡, static () =>
            !HeroCardSys.GetInstance().IsFreeGet() || HeroCardSys.GetInstance().CanItemDraw() || HeroCardSys.GetInstance().CanNumReward()),
        ("Image_Item_Flag", FunctionOpenType.背包, static () => ItemSys.GetInstance().CheckItemIsShowRedPoint()),
        ("Image_Mail_Flag", FunctionOpenType.邮件, static () => MailSys.GetInstance().GetAttachmentNum() > 0 || MailSys.GetInstance().GetUnreadNum() > 0),
        ("Image_Mall_Flag", FunctionOpenType.商城, static () => MallSys.GetInstance().showRedPoint),
        ("Image_Guild_Flag", FunctionOpenType.联盟, HasGuildNews),
        ("RewardBox_Flag", FunctionOpenType.天空竞技场, static () => RewardBarSys.GetInstance().hasReward),
        ("RedPoint_Activity", FunctionOpenType.活动中心, HasActivityReward),
        ("Image_OnlineRewardRedPoint", FunctionOpenType.活动中心, static () => ActivitySys.GetInstance().HasOnlineReward()),
        ("Image_LimitActivity_Flag", FunctionOpenType.限时活动, static () => OperatingActivitiesSys.GetInstance().GetRedPoint()),
        ("Image_FstCharge_Flag", FunctionOpenType.首充, static () => ActivitySys.GetInstance().CheckFirstRecharge()),
    ];

    private static readonly SysMessageTypes[] _dotChanges =
    [
        SysMessageTypes.SMT_PlayerLevelUpdate,
        SysMessageTypes.SMT_PlayerNameUpdate,
        SysMessageTypes.SMT_PlayerActiveFace,
        SysMessageTypes.SMT_PlayerResourceUpdate,
        SysMessageTypes.SMT_Item_RefreshItemList,
        SysMessageTypes.SMT_Hero_Refresh,
        SysMessageTypes.SMT_Hero_UpgradeStar,
        SysMessageTypes.SMT_HeroCard_Refresh,
        SysMessageTypes.SMT_HeroCard_Reward,
        SysMessageTypes.SMT_Item_NoticeBagShowRedPoint,
        SysMessageTypes.SMT_Activity_FirstCharge,
        SysMessageTypes.SMT_Activity_GetFirstCharge,
        SysMessageTypes.SMT_Activity_LoadList,
        SysMessageTypes.SMT_Activity_GetRewards,
        SysMessageTypes.SMT_Activity_NoticeAccumulateRewards,
        SysMessageTypes.SMT_Activity_OnLineReward,
        SysMessageTypes.SMT_Activity_Operating_Load,
        SysMessageTypes.SMT_Activity_Operating_RedPoint,
        SysMessageTypes.SMT_Activity_Refresh,
        SysMessageTypes.SMT_Quset_Refresh,
        SysMessageTypes.SMT_Mail_Unread,
        SysMessageTypes.SMT_Mail_List,
        SysMessageTypes.SMT_BattlePass_Refresh,
        SysMessageTypes.SMT_BattlePass_GetReward,
        SysMessageTypes.SMT_BattlePass_BuyPoints,
        SysMessageTypes.SMT_LordLvGift_Refresh,
        SysMessageTypes.SMT_LordLvGift_GetReward,
        SysMessageTypes.SMT_RewardBar_Load,
        SysMessageTypes.SMT_RewardBar_Refresh,
        SysMessageTypes.SMT_Guild_Info,
        SysMessageTypes.SMT_Guild_Verify,
        SysMessageTypes.SMT_Guild_Modify_Notice,
        SysMessageTypes.SMT_Guild_ModifyRank_Notice,
        SysMessageTypes.SMT_Guild_RemoveMember_Notice,
        SysMessageTypes.SMT_Guild_Dissolve,
        SysMessageTypes.SMT_GuildQuest_Divination_Open,
        SysMessageTypes.SMT_GuildQuest_Divination_Refresh,
        SysMessageTypes.SMT_GuildQuest_BossOperate,
        SysMessageTypes.SMT_GuildQuest_BossInfo,
        SysMessageTypes.SMT_GuildWish_SelfStatus,
        SysMessageTypes.SMT_GuildWish_HideRedPoint,
        SysMessageTypes.SMT_Mail_HasNewGuildInvite,
        SysMessageTypes.SMT_CrossDay,
    ];

    private bool _dotsAreOld = true;

    /// <summary>Something can be done for a hero.</summary>
    public static bool HERO_FLAG { get; private set; }

    private void RegisterSysMsg_Dots()
    {
        foreach (var change in _dotChanges)
        {
            this.Hear(change, () => _dotsAreOld = true);
        }
    }

    private void ShowDots()
    {
        if (!_dotsAreOld)
        {
            return;
        }
        _dotsAreOld = false;
        foreach (var (dot, feature, isShown) in _dots)
        {
            Controls.Get(dot).SetActive(IsOpen(feature) && isShown());
        }
    }
}
