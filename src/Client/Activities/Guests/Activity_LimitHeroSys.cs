using ActivityMsg;
using HeroMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Activity;

/// <summary>The system of the guest heroes, whom an event lends to the player for some days.</summary>
public sealed class Activity_LimitHeroSys : Sys_Singleton<Activity_LimitHeroSys>, ISubSys
{
    /// <summary>The end time of an event that never ends.</summary>
    public const long Endless = -1;

    /// <summary>The guest heroes that the player has now.</summary>
    private readonly List<LimitHeroData> LimitHeroDataList = [];

    /// <summary>The events that the server has sent. Only those of type AtHeroLimitTime offer a guest hero.</summary>
    private List<ACTIVITY_LIMIT_TIME> _ActivityLimitTime = [];

    /// <summary>The guest hero events that the player has unlocked in the expedition. Some of them may have ended.</summary>
    private List<ACTIVITY_LIMIT_TIME> LimitHeroList = [];

    /// <summary>The server's day on which the events were last sent.</summary>
    private long ReceiveDay;

    public Activity_LimitHeroSys()
    {
        SysTimerStatic.GetInstance().AddOneSecondTimer(_ => RemoveExpiredHero());
        AskEachDay(() => ReceiveDay, RequestLoadActivityList);
    }

    /// <summary>Returns the current guest hero events that the player has unlocked.</summary>
    public List<ACTIVITY_LIMIT_TIME> GetLimitHeroList() => LimitHeroList.FindAll(static activity => activity.ExpireAt == Endless || activity.ExpireAt > SysMgr.Now);

    /// <summary>Updates which guest hero events are unlocked. Must be called after progress in the expedition.</summary>
    public void RefreshLimitHeroList()
    {
        var table = SchemeMgr.singleton.GetActivityInfoMgr();
        var stage = KingExpeditionSys.GetInstance().GetCurStage();
        LimitHeroList = _ActivityLimitTime.FindAll(activity => activity.Type == ACTIVITY_TYPE.AtHeroLimitTime && table.GetLimitHeroInfo(activity.Id)?.ExpStage <= stage);
    }

    /// <summary>Returns a guest hero event by its id; null if it is over or the player hasn't unlocked it.</summary>
    public ACTIVITY_LIMIT_TIME? GetAcitivity(int id) => GetLimitHeroList().Find(activity => activity.Id == id);

    public bool HasActivity() => GetLimitHeroList().Count > 0;

    /// <summary>Whether the player has already accepted the hero of an event.</summary>
    public bool HasOpen(int id) => GetAcitivity(id)?.BGet == true;

    /// <summary>Whether there is a guest hero whom the player hasn't accepted yet.</summary>
    public bool HasLimitHero() => GetLimitHeroList().Exists(static activity => !activity.BGet);

    /// <summary>Returns when a guest hero leaves, in seconds of the server clock; 0 if the hero isn't a guest.</summary>
    public long GetLimitHeroExpTime(int HeroId) => LimitHeroDataList.Find(guest => guest.HeroId == HeroId)?.ExpTime ?? 0;

    /// <summary>Whether a hero is a guest, and not the player's own.</summary>
    public bool IsLimitHero(int HeroId) => GetLimitHeroExpTime(HeroId) > 0;

    /// <summary>Must be called for every new hero. Registers a guest hero, or removes the entry of a guest who now stays for good.</summary>
    public void AddLimitHero(HERO_INFO hero)
    {
        if (hero.IsLimitHero)
        {
            LimitHeroDataList.Add(new LimitHeroData(hero.HeroId, hero.ExpireAt));
            return;
        }
        LimitHeroDataList.RemoveAll(guest => guest.HeroId == hero.HeroId);
    }

    /// <summary>Stores the events that the server has sent.</summary>
    public void ReceiveActivity(MSG_RESP_ACTIVITY_LIST_LOAD reply)
    {
        ReceiveDay = SysMgr.Today;
        _ActivityLimitTime = [.. reply.ActivityLimitTime];
        RefreshLimitHeroList();
    }

    public static void RequestLoadActivityList() => ActivitySys.GetInstance().RequestLoadActivityList();

    /// <summary>Accepts the guest hero of an event.</summary>
    public void RequestGetLimitHero(int id) => SendOnce<MSG_RESP_ACTIVITY_GET_LIMIT_TIME>(new MSG_REQUEST_ACTIVITY_GET_LIMIT_TIME { Id = id });

    public void RegisterMessageCallback() => Hear(MSG_RESP_ACTIVITY_GET_LIMIT_TIME.Parser, ON_MSG_RESP_ACTIVITY_GET_LIMIT_TIME);

    public void Clear()
    {
        LimitHeroDataList.Clear();
        _ActivityLimitTime = [];
        LimitHeroList = [];
    }

    /// <summary>Called every second. Removes one guest hero whose time is over. The server may report this later.</summary>
    private void RemoveExpiredHero()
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
            MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"The guest hero of event {reply.Id} is refused: {(ActivityRetCode)reply.RetCode}");
        }
        else if (GetAcitivity(reply.Id) is { } activity)
        {
            activity.BGet = true;
            Post(SysMessageTypes.SMT_Activity_LimitHero_Refresh, reply.Id);
        }
    }

    /// <summary>A guest hero who currently stays with the player.</summary>
    /// <param name="ExpTime">When the hero leaves, in seconds of the server clock.</param>
    private sealed record LimitHeroData(int HeroId, long ExpTime);
}
