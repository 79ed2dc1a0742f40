using GmInterface;
using NoticeMsg;

namespace Vantor.Sys.Activity;

/// <summary>The notice board: what the operators write to the players, in each one's language.</summary>
public sealed class ActivityBulletinSys : Sys_Singleton<ActivityBulletinSys>, ISubSys
{
    /// <summary>The button of a notice claims its reward.</summary>
    public const uint Claim = 1;

    private MSG_RESP_NOTICE_CONFIG_LOAD? _BulletinMsg;
    private MSG_RESP_NOTICE_LOAD? _BulletinRewardMsg;

    /// <summary>Those that stand now and are meant for this player, the most important first.</summary>
    public List<NOTICE_CONTENT> BulletinList { get; private set; } = [];

    private static LANGUAGE_TYPE Language => (LANGUAGE_TYPE)GameStringMgr.GetInstance().CurLanguageId;

    /// <summary>Also one that stands no more.</summary>
    public NOTICE_CONTENT? GetBulletin(uint id) => (_BulletinMsg?.Page?.Content.Values ?? (IEnumerable<NOTICE_CONTENT>)BulletinList).FirstOrDefault(notice => notice.Id == id);

    /// <summary>The reward of this notice is claimed. Not known while they are loaded.</summary>
    public bool CheckReward(uint id) => _BulletinMsg != null && _BulletinRewardMsg?.GotRewards.ContainsKey(id) == true;

    /// <summary>A notice has a reward that waits. Which ones are claimed, the second answer tells.</summary>
    public bool HasReward() => _BulletinMsg != null && _BulletinRewardMsg != null && BulletinList.Exists(HasReward);

    public bool HasReward(NOTICE_CONTENT notice) => notice.Button == Claim && !CheckReward(notice.Id);

    /// <summary><see cref="SysMessageTypes.SMT_Activity_Bulletin_Load"/> tells when the notices are there.</summary>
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

    private static bool IsShown(NOTICE_CONTENT notice, bool isMeant)
    {
        const int everywhere = 0;
        const int here = 1;
        var now = SysMgr.GetInstance().GetUTCTime();
        return notice.Platform is everywhere or here && now >= notice.StartTime && now < notice.EndTime && (notice.FilterAccount == 0 || isMeant);
    }

    private void ON_MSG_RESP_NOTICE_CONFIG_LOAD(MSG_RESP_NOTICE_CONFIG_LOAD reply)
    {
        if (reply.RetCode == 0)
        {
            _BulletinMsg = reply;
        }
        if (reply is { RetCode: 0, Page: { } page }) // without one the notices stay as they are
        {
            var isMeant = page.FilterId.Count == 0 || page.FilterId.Contains(PlayerSys.OwnId);
            BulletinList = [.. page.Content.Values.Where(notice => IsShown(notice, isMeant)).OrderByDescending(static notice => notice.NumberId)];
        }
        TellWhenComplete();
    }

    private void ON_MSG_RESP_NOTICE_LOAD(MSG_RESP_NOTICE_LOAD reply)
    {
        if (reply.RetCode == 0)
        {
            _BulletinRewardMsg = reply;
        }
        TellWhenComplete();
    }

    private void TellWhenComplete()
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
