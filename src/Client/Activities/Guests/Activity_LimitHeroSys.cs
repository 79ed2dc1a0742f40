using ActivityMsg;
using HeroMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Activity;

/// <summary>Guest heroes: an event lends the player one for some days.</summary>
public sealed class Activity_LimitHeroSys : Sys_Singleton<Activity_LimitHeroSys>, ISubSys
{
    /// <summary>An event that ends at this time has no end.</summary>
    public const long Endless = -1;

    /// <summary>Those who are here.</summary>
    private readonly List<LimitHeroData> LimitHeroDataList = [];

    /// <summary>As the server has announced them.</summary>
    private List<ACTIVITY_LIMIT_TIME> _ActivityLimitTime = [];

    /// <summary>Those of them for which the player has come far enough in the expedition.</summary>
    private List<ACTIVITY_LIMIT_TIME> LimitHeroList = [];

    /// <summary>The server's day on which it has done so.</summary>
    private long ReceiveDay;

    public Activity_LimitHeroSys()
    {
        SysTimerStatic.GetInstance().AddOneSecondTimer(_ => SayGoodbye());
        AskEachDay(() => ReceiveDay, RequestLoadActivityList);
    }

    /// <summary>The events that run for the player.</summary>
    public List<ACTIVITY_LIMIT_TIME> GetLimitHeroList() => LimitHeroList.FindAll(static row => row.ExpireAt == Endless || row.ExpireAt > SysMgr.Now);

    /// <summary>The player may have come far enough for another one.</summary>
    public void RefreshLimitHeroList()
    {
        var table = SchemeMgr.singleton.GetActivityInfoMgr();
        var stage = KingExpeditionSys.GetInstance().GetCurStage();
        LimitHeroList = _ActivityLimitTime.FindAll(row => row.Type == ACTIVITY_TYPE.AtHeroLimitTime && table.GetLimitHeroInfo(row.Id)?.ExpStage <= stage);
    }

    public ACTIVITY_LIMIT_TIME? GetAcitivity(int id) => GetLimitHeroList().Find(row => row.Id == id);

    public bool HasActivity() => GetLimitHeroList().Count > 0;

    /// <summary>The hero of this event has been asked in.</summary>
    public bool HasOpen(int id) => GetAcitivity(id)?.BGet == true;

    /// <summary>A hero waits to be asked.</summary>
    public bool HasLimitHero() => GetLimitHeroList().Exists(static row => !row.BGet);

    /// <summary>When a guest leaves; 0 for the player's own heroes.</summary>
    public long GetLimitHeroExpTime(int HeroId) => LimitHeroDataList.Find(guest => guest.HeroId == HeroId)?.ExpTime ?? 0;

    public bool IsLimitHero(int HeroId) => GetLimitHeroExpTime(HeroId) > 0;

    /// <summary>To be told of every hero who comes. One who was lent may come to stay.</summary>
    public void AddLimitHero(HERO_INFO hero)
    {
        if (hero.IsLimitHero)
        {
            LimitHeroDataList.Add(new LimitHeroData(hero.HeroId, hero.ExpireAt));
            return;
        }
        LimitHeroDataList.RemoveAll(guest => guest.HeroId == hero.HeroId);
    }

    public void ReceiveActivity(MSG_RESP_ACTIVITY_LIST_LOAD reply)
    {
        ReceiveDay = SysMgr.Today;
        _ActivityLimitTime = [.. reply.ActivityLimitTime];
        RefreshLimitHeroList();
    }

    public static void RequestLoadActivityList() => ActivitySys.GetInstance().RequestLoadActivityList();

    public void RequestGetLimitHero(int id) => SendOnce<MSG_RESP_ACTIVITY_GET_LIMIT_TIME>(new MSG_REQUEST_ACTIVITY_GET_LIMIT_TIME { Id = id });

    public void RegisterMessageCallback() => Hear(MSG_RESP_ACTIVITY_GET_LIMIT_TIME.Parser, ON_MSG_RESP_ACTIVITY_GET_LIMIT_TIME);

    public void Clear()
    {
        LimitHeroDataList.Clear();
        _ActivityLimitTime = [];
        LimitHeroList = [];
    }

    /// <summary>One guest a second. The server says so too, but perhaps later.</summary>
    private void SayGoodbye()
    {
        if (LimitHeroDataList.Find(static guest => guest.ExpTime <= SysMgr.Now) is { } gone)
        {
            LimitHeroDataList.Remove(gone);
            HeroSys.GetInstance().RemoveHero2(gone.HeroId);
        }
    }

    private void ON_MSG_RESP_ACTIVITY_GET_LIMIT_TIME(MSG_RESP_ACTIVITY_GET_LIMIT_TIME reply)
    {
        Log.Info($"msg.RetCode:{reply.RetCode}");
        if (reply.RetCode != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"A guest doesn't come: {(ActivityRetCode)reply.RetCode}");
        }
        else if (GetAcitivity(reply.Id) is { } row)
        {
            row.BGet = true;
            Post(SysMessageTypes.SMT_Activity_LimitHero_Refresh, reply.Id);
        }
    }

    /// <param name="ExpTime">The server's second at which he leaves.</param>
    private sealed record LimitHeroData(int HeroId, long ExpTime);
}
