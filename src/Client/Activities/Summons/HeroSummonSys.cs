using ActivityMsg;

namespace Vantor.Sys.Activity;

/// <summary>Steps of hero draws with a gift each, in a player's first days. What was reached can still be claimed afterwards.</summary>
public sealed partial class HeroSummonSys : Sys_Singleton<HeroSummonSys>, ISubSys
{
    private ST_HERO_SUMMON_INFO? _HeroSummonData;

    /// <summary>Draws made while the event runs.</summary>
    public int Count => _HeroSummonData?.SummonCount ?? 0;

    private static HeroSummonActivity Event => SchemeMgr.singleton.GetActivityInfoMgr().GetHeroSummonActivityInfo();

    /// <summary>The server's second from which no more draws count.</summary>
    public long GetActivityFinishTime() => (_HeroSummonData?.StartTime ?? 0) + (Event.Duration * SysMgr.SecondsADay);

    public long GetHeroSummonRemainTime() => SysMgr.GetInstance().SecondsUntil(GetActivityFinishTime());

    /// <summary>Draws count, or a gift still waits.</summary>
    public bool IsRunning => GetHeroSummonRemainTime() > 0 || CheckRedPointFlag();

    /// <param name="step">Its number, from 1.</param>
    public bool HasReward(int step) => _HeroSummonData != null && (_HeroSummonData.RewardFlag & (1u << step)) != 0;

    /// <summary>A step is reached, and its gift not taken yet. Nobody reaches one without a draw.</summary>
    public bool CanReward(HeroSummonInfo step) => Count > 0 && Count >= step.PumpCount && !HasReward(step.List);

    public bool CheckRedPointFlag() => Event._HeroSummonInfoList.Exists(CanReward);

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
        if (reply.RetCode == 0 && _HeroSummonData != null)
        {
            _HeroSummonData.RewardFlag |= 1u << reply.ListId;
        }
        Post(SysMessageTypes.SMT_Activity_HeroSummon_GetReward, reply.RetCode, reply);
    }
}
