using GmInterface;
using NoticeMsg;

namespace Vantor.Sys.Activity;

/// <summary>The system of the notice board: the publisher's notices in the player's language, and their rewards.</summary>
public sealed class ActivityBulletinSys : Sys_Singleton<ActivityBulletinSys>, ISubSys
{
    /// <summary>Value of a notice's <c>Button</c>: the button claims the reward of the notice.</summary>
    public const uint Claim = 1;

    /// <summary>All notices from the server, including those for other players; null while the notices are being loaded.</summary>
    private MSG_RESP_NOTICE_CONFIG_LOAD? _BulletinMsg;

    /// <summary>The ids of the notices whose rewards the player has claimed; null while they are being loaded.</summary>
    private MSG_RESP_NOTICE_LOAD? _BulletinRewardMsg;

    /// <summary>The current notices that are meant for this player, the most important first.</summary>
    public List<NOTICE_CONTENT> BulletinList { get; private set; } = [];

    private static LANGUAGE_TYPE Language => (LANGUAGE_TYPE)GameStringMgr.GetInstance().CurLanguageId;

    /// <summary>Returns a notice, even if it isn't shown any more.</summary>
    public NOTICE_CONTENT? GetBulletin(uint id) => (_BulletinMsg?.Page?.Content.Values ?? (IEnumerable<NOTICE_CONTENT>)BulletinList).FirstOrDefault(notice => notice.Id == id);

    /// <summary>Whether the reward of a notice has been claimed; false while the notices are being loaded.</summary>
    public bool CheckReward(uint id) => _BulletinMsg != null && _BulletinRewardMsg?.GotRewards.ContainsKey(id) == true;

    /// <summary>Whether any current notice has a reward to claim; false while the notices are being loaded.</summary>
    public bool HasReward() => _BulletinMsg != null && _BulletinRewardMsg != null && BulletinList.Exists(HasReward);

    public bool HasReward(NOTICE_CONTENT notice) => notice.Button == Claim && !CheckReward(notice.Id);

    /// <summary>Requests the notices. <see cref="SysMessageTypes.SMT_Activity_Bulletin_Load"/> is posted when they have arrived.</summary>
    public void RequestLoad()
    {
        _BulletinMsg = null;
        _BulletinRewardMsg = null;
        Send(new MSG_REQUEST_NOTICE_LOAD { Type = Language });
        Send(new MSG_REQUEST_NOTICE_CONFIG_LOAD { Type = Language });
    }

    public void RequestReward(uint id) => SendOnce<MSG_RESP_NOTICE_GOT_REWARDS>(new MSG_REQUEST_NOTICE_GOT_REWARDS { Type = Language, Id = id });

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_NOTICE_CONFIG_LOAD.Parser, ON_MSG_RESP_NOTICE_CONFIG_LOAD);
        Hear(MSG_RESP_NOTICE_LOAD.Parser, ON_MSG_RESP_NOTICE_LOAD);
        Hear(MSG_RESP_NOTICE_GOT_REWARDS.Parser, ON_MSG_RESP_NOTICE_GOT_REWARDS);
        HearNewDay(RequestLoad);
    }

    public void Clear()
    {
        _BulletinMsg = null;
        BulletinList.Clear();
    }

    private static bool IsShown(NOTICE_CONTENT notice, bool isForPlayer)
    {
        const int allPlatforms = 0;
        const int thisPlatform = 1;
        var now = SysMgr.GetInstance().GetUTCTime();
        return notice.Platform is allPlatforms or thisPlatform && now >= notice.StartTime && now < notice.EndTime && (notice.FilterAccount == 0 || isForPlayer);
    }

    private void ON_MSG_RESP_NOTICE_CONFIG_LOAD(MSG_RESP_NOTICE_CONFIG_LOAD reply)
    {
        if (reply.RetCode == 0)
        {
            _BulletinMsg = reply;
        }
        if (reply is { RetCode: 0, Page: { } page }) // the page contains the notices; without one, the list stays as it is
        {
            // A notice whose FilterAccount isn't 0 is only for the players in FilterId, or for all if this list is empty.
            var isForPlayer = page.FilterId.Count == 0 || page.FilterId.Contains(PlayerSys.OwnId);
            var shown = page.Content.Values.Where(notice => IsShown(notice, isForPlayer));
            BulletinList = [.. shown.OrderByDescending(static notice => notice.NumberId)]; // the most important notices have the highest numbers
        }
        PostWhenComplete();
    }

    private void ON_MSG_RESP_NOTICE_LOAD(MSG_RESP_NOTICE_LOAD reply)
    {
        if (reply.RetCode == 0)
        {
            _BulletinRewardMsg = reply;
        }
        PostWhenComplete();
    }

    private void PostWhenComplete()
    {
        if (_BulletinMsg != null && _BulletinRewardMsg != null)
        {
            Post(SysMessageTypes.SMT_Activity_Bulletin_Load);
        }
    }

    private void ON_MSG_RESP_NOTICE_GOT_REWARDS(MSG_RESP_NOTICE_GOT_REWARDS reply)
    {
        if (reply.RetCode == 0)
        {
            _BulletinRewardMsg?.GotRewards[reply.Id] = 1;
            Post(SysMessageTypes.SMT_Activity_Bulletin_Reward, (int)reply.Id);
        }
    }
}
