using ActivityMsg;
using HeroMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Activity;

/// <summary>Guest heroes: an event lends the player one for some days. Who has come is known by his id, which no other hero has.</summary>
public sealed class Activity_LimitHeroSys : Sys_Singleton<Activity_LimitHeroSys>, ISubSys
{
    /// <summary>An event that ends at this time has no end.</summary>
    public const long Endless = -1;

    /// <summary>By hero: the server's second at which he leaves.</summary>
    private readonly Dictionary<int, long> LimitHeroDataList = [];

    /// <summary>As the server has announced them.</summary>
    private List<ACTIVITY_LIMIT_TIME> _ActivityLimitTime = [];

    public Activity_LimitHeroSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(_ => SayGoodbye());

    /// <summary>The events that run, for players who have come far enough in the expedition.</summary>
    public List<ACTIVITY_LIMIT_TIME> GetLimitHeroList()
    {
        var table = SchemeMgr.singleton.GetActivityInfoMgr();
        var stage = KingExpeditionSys.GetInstance().GetCurStage();
        return PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.英雄试用)
            ? _ActivityLimitTime.FindAll(row => row.Type == ACTIVITY_TYPE.AtHeroLimitTime && (row.ExpireAt == Endless || row.ExpireAt > SysMgr.Now) && table.GetLimitHeroInfo(row.Id)?.ExpStage <= stage)
            : [];
    }

    public ACTIVITY_LIMIT_TIME? GetAcitivity(int id) => GetLimitHeroList().Find(row => row.Id == id);

    public bool HasActivity() => GetLimitHeroList().Count > 0;

    /// <summary>A hero waits to be asked.</summary>
    public bool HasLimitHero() => GetLimitHeroList().Exists(static row => !row.BGet);

    /// <summary>When a guest leaves; 0 for the player's own heroes.</summary>
    public long GetLimitHeroExpTime(int HeroId) => LimitHeroDataList.GetValueOrDefault(HeroId);

    public bool IsLimitHero(int HeroId) => LimitHeroDataList.ContainsKey(HeroId);

    /// <summary>To be told of every hero who comes.</summary>
    public void AddLimitHero(HERO_INFO hero)
    {
        if (hero.IsLimitHero)
        {
            LimitHeroDataList[hero.HeroId] = hero.ExpireAt;
        }
    }

    public void ReceiveActivity(MSG_RESP_ACTIVITY_LIST_LOAD reply) => _ActivityLimitTime = [.. reply.ActivityLimitTime];

    public void RequestGetLimitHero(int id) => SendOnce<MSG_RESP_ACTIVITY_GET_LIMIT_TIME>(new MSG_REQUEST_ACTIVITY_GET_LIMIT_TIME { Id = id });

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_ACTIVITY_GET_LIMIT_TIME.Parser, ON_MSG_RESP_ACTIVITY_GET_LIMIT_TIME);
        HearNewDay(static () => ActivitySys.GetInstance().RequestLoadActivityList());
    }

    public void Clear()
    {
        LimitHeroDataList.Clear();
        _ActivityLimitTime = [];
    }

    /// <summary>The server says so too, but perhaps later.</summary>
    private void SayGoodbye()
    {
        foreach (var (hero, leaves) in LimitHeroDataList)
        {
            if (leaves <= SysMgr.Now)
            {
                LimitHeroDataList.Remove(hero);
                HeroSys.GetInstance().RemoveHero2(hero);
            }
        }
    }

    private void ON_MSG_RESP_ACTIVITY_GET_LIMIT_TIME(MSG_RESP_ACTIVITY_GET_LIMIT_TIME reply)
    {
        if (reply.RetCode != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"A guest doesn't come: {(ActivityRetCode)reply.RetCode}");
        }
        else if (GetAcitivity(reply.Id) is { } row)
        {
            row.BGet = true;
        }
        Post(SysMessageTypes.SMT_Activity_LimitHero_Refresh, reply.Id);
    }
}
