using ActivityMsg;

namespace Vantor.Sys.Activity;

/// <summary>The system of the gifts for card draws in the player's first days.</summary>
public sealed partial class HeroSummonSys : Sys_Singleton<HeroSummonSys>, ISubSys
{
    private ST_HERO_SUMMON_INFO? _HeroSummonData;

    /// <summary>Number of cards that the player has drawn during the event.</summary>
    public int Count => _HeroSummonData?.SummonCount ?? 0;

    private static HeroSummonActivity Event => SchemeMgr.singleton.GetActivityInfoMgr().GetHeroSummonActivityInfo();

    /// <summary>Returns when draws stop counting, in seconds of the server clock.</summary>
    public long GetActivityFinishTime() => (_HeroSummonData?.StartTime ?? 0) + (Event.Duration * SysMgr.SecondsADay);

    /// <summary>Returns the seconds until draws stop counting; 0 after that.</summary>
    public long GetHeroSummonRemainTime() => SysMgr.GetInstance().SecondsUntil(GetActivityFinishTime());

    /// <summary>Whether draws still count, or there is a gift to claim.</summary>
    public bool IsRunning => GetHeroSummonRemainTime() > 0 || CheckRedPointFlag();

    /// <summary>Whether the gift of a step has been claimed. False before the first draw.</summary>
    /// <param name="step">Number of the step, from 1.</param>
    public bool HasReward(int step) => _HeroSummonData is { SummonCount: not 0 } && (_HeroSummonData.RewardFlag & (1u << step)) != 0;

    /// <summary>Marks the gift of a step as claimed. Does nothing before the first draw.</summary>
    /// <param name="step">Number of the step, from 1.</param>
    public void SetReward(int step)
    {
        if (_HeroSummonData is { SummonCount: not 0 })
        {
            _HeroSummonData.RewardFlag |= 1u << step;
        }
    }

    /// <summary>Whether the player can claim the gift of a step now.</summary>
    public bool CanReward(HeroSummonInfo step) => Count > 0 && Count >= step.PumpCount && !HasReward(step.List); // List is the number of the step

    /// <summary>Whether the gift of any step can be claimed.</summary>
    public bool CheckRedPointFlag() => Event._HeroSummonInfoList.Exists(CanReward);

    /// <summary>Asks the server for the gift of a step.</summary>
    public void ReceiveReward(int step) => SendOnce<MSG_RESP_ACTIVITY_HERO_SUMMON_GET_REWARD>(new MSG_REQUEST_ACTIVITY_HERO_SUMMON_GET_REWARD { ListId = step });

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_ACTIVITY_HERO_SUMMON.Parser, push => _HeroSummonData = push.HeroSummonInfo);
        Hear(MSG_NOTICE_ACTIVITY_HERO_SUMMON_INFO.Parser, ON_MSG_NOTICE_ACTIVITY_HERO_SUMMON_INFO);
        Hear(MSG_RESP_ACTIVITY_HERO_SUMMON_GET_REWARD.Parser, ON_MSG_RESP_ACTIVITY_HERO_SUMMON_GET_REWARD);
    }

    public void Clear() => _HeroSummonData = null;

    private void ON_MSG_NOTICE_ACTIVITY_HERO_SUMMON_INFO(MSG_NOTICE_ACTIVITY_HERO_SUMMON_INFO notice)
    {
        if (_HeroSummonData != null)
        {
            _HeroSummonData.SummonCount = notice.SummonCount;
            Post(SysMessageTypes.SMT_Activity_HeroSummon_Update);
        }
    }

    private void ON_MSG_RESP_ACTIVITY_HERO_SUMMON_GET_REWARD(MSG_RESP_ACTIVITY_HERO_SUMMON_GET_REWARD reply)
    {
        if (reply.RetCode == 0)
        {
            SetReward(reply.ListId);
        }
        Post(SysMessageTypes.SMT_Activity_HeroSummon_GetReward, reply.RetCode, reply);
    }
}
