using HeroMsg;
using Vantor.Controller.Sound;
using Vantor.Sys.Activity;
using Vantor.Sys.Hero.Data;
using Vantor.Sys.LayoutManager;

namespace Vantor.Sys.Hero;

/// <summary>The system of the player's heroes and the buildings that they guard. A building has at most one guard.</summary>
public sealed partial class HeroSys : Sys_Singleton<HeroSys>, ISubSys
{
    // The numbers that SMT_Hero_Refresh carries.
    private const int _heroesAdded = 0;
    private const int _heroesRemoved = 1;

    /// <summary>All records from the server by hero id. Records that are neither heroes nor soldiers are only stored here.</summary>
    private readonly Dictionary<int, HeroData> HeroDataList = [];

    private readonly List<HeroData> HeroList = [];
    private readonly List<HeroData> SoliderList = [];

    /// <summary>The race bonuses of the heroes that guard buildings.</summary>
    public RaceRelationShip aRaceRelationShip { get; } = new();

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_HEROINFO.Parser, ON_MSG_DBSERVER_HEROINFO);
        Hear(MSG_RESP_HERO_BIND_BUILDBASE.Parser, ON_MSG_RESP_HERO_BIND_BUILDBASE);
        Hear(MSG_RESP_HERO_UNBIND_BUILDBASE.Parser, ON_MSG_RESP_HERO_UNBIND_BUILDBASE);
        Hear(MSG_NOTICE_ADD_HERO.Parser, ON_MSG_NOTICE_ADD_HERO);
        Hear(MSG_NOTICE_REMOVE_HERO.Parser, ON_MSG_NOTICE_REMOVE_HERO);
        RegisterProgress();
    }

    public void Clear()
    {
        HeroDataList.Clear();
        HeroList.Clear();
        SoliderList.Clear();
        aRaceRelationShip.Clear();
    }

    public List<HeroData> GetHeroList() => HeroList;

    /// <summary>Returns a hero or a soldier of the player; null if the player doesn't have it.</summary>
    public HeroData? GetHeroDataByHeroId(int HeroId) => HeroDataList.GetValueOrDefault(HeroId);

    /// <summary>Returns the hero that guards a building, by the building's id; null if none does.</summary>
    public HeroData? GetHeroDataByBaseId(int BaseId) => HeroList.Find(hero => hero.BaseId == BaseId);

    /// <summary>Returns the highest level among the player's heroes; 0 without heroes.</summary>
    public int GetHeroMaxLevel() => HeroList.Select(static hero => (int)hero.Level).DefaultIfEmpty().Max();

    /// <summary>Whether any hero isn't guarding a building.</summary>
    public bool HasUnBindHero() => HeroList.Exists(hero => hero.BaseId == 0);

    /// <summary>Returns the level of a race bonus that the guards give; 0 or -1 for none.</summary>
    /// <param name="type"><see cref="TeamRaces.SameRaceBonus"/> or <see cref="TeamRaces.ShadowBonus"/>.</param>
    public int GetRelationId(int type) => aRaceRelationShip.GetRelationId(type);

    /// <summary>Returns the number of guards of a race.</summary>
    public int GerBindCount(int race) => aRaceRelationShip.GetBindCount(race);

    /// <summary>Asks the server to make a hero guard a building.</summary>
    public void BindHero(int HeroId, int BaseId)
    {
        Send(new MSG_REQUEST_HERO_BIND_BUILDBASE { HeroId = HeroId, BaseId = BaseId });
        Log.Info($"BindHero : {HeroId},{BaseId}");
    }

    /// <summary>Asks the server to let a hero leave the guarded building.</summary>
    public void UnBindHero(int HeroId, int BaseId)
    {
        SoundController.singleton.UnloadBankStartWithName($"Hero_{HeroId}_"); // the hero's sounds
        Send(new MSG_REQUEST_HERO_UNBIND_BUILDBASE { HeroId = HeroId, BaseId = BaseId });
        Log.Info($"UnBindHero : {HeroId},{BaseId}");
    }

    /// <summary>Updates the client after a hero has left the guarded building. The request to the server is <see cref="UnBindHero"/>.</summary>
    public void UnbindHero(int HeroId)
    {
        if (GetHeroDataByHeroId(HeroId) is not { BaseId: not 0 } hero)
        {
            return;
        }
        var formerBuilding = hero.BaseId;
        LeaveBuilding(hero);
        aRaceRelationShip.ResetHeroBase(hero); // removes the hero, who guards nothing now
        Post(SysMessageTypes.SMT_Hero_UnBind, 0, HeroId);
        LayoutManagerSys.GetInstance().UpdateBuilding(formerBuilding); // the current layout also stores the guards
    }

    /// <summary>Removes a hero that the player no longer has, and updates the screens.</summary>
    public void RemoveHero2(int HeroId)
    {
        RemoveHero(HeroId);
        Post(SysMessageTypes.SMT_Hero_Refresh, _heroesRemoved, HeroId);
    }

    /// <summary>Sets which building each hero guards, according to the current layout.</summary>
    public void ResetHeroBase()
    {
        var layouts = LayoutManagerSys.GetInstance();
        var buildings = layouts.GetLayout(layouts.CurLayoutId)?.Data;
        foreach (var hero in HeroList)
        {
            hero.BaseId = (int)(buildings?.FirstOrDefault(building => building.HeroId == hero.HeroId)?.IndexID ?? 0);
        }
        aRaceRelationShip.InitHeroList(HeroList.Where(static hero => hero.BaseId > 0).Select(static hero => hero.HeroId));
    }

    private void RemoveHero(int HeroId)
    {
        UnbindHero(HeroId);
        HeroDataList.Remove(HeroId);
        ListOf(HeroId)?.RemoveAll(hero => hero.HeroId == HeroId);
        HeroSyncSys.GetInstance().InitSyncList();
    }

    private static void LeaveBuilding(HeroData hero)
    {
        SelfSceneController.GetInstance().RemoveHero(hero.BaseId);
        hero.BaseId = 0;
    }

    private void AddHero(HERO_INFO info)
    {
        AddHeroData(HeroData.Of(info));
        Activity_LimitHeroSys.GetInstance().AddLimitHero(info); // if the hero is only lent to the player, stores until when
    }

    /// <summary>Adds a hero, or replaces the hero's former record.</summary>
    private void AddHeroData(HeroData hero)
    {
        HeroDataList[hero.HeroId] = hero;
        if (ListOf(hero.HeroId) is not { } list)
        {
            return;
        }
        var index = list.FindIndex(other => other.HeroId == hero.HeroId);
        if (index >= 0)
        {
            list[index] = hero;
            return;
        }
        list.Add(hero);
        if (list == HeroList && hero.BaseId > 0)
        {
            aRaceRelationShip.AddHero(hero.HeroId);
        }
    }

    /// <summary>Returns the list for a hero or soldier; null for anything else.</summary>
    private List<HeroData>? ListOf(int heroId) => (HeroType?)SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId)?.Type switch
    {
        HeroType.HT_ARMY => HeroList,
        HeroType.HT_SOLIDER => SoliderList,
        _ => null,
    };

    private void ON_MSG_DBSERVER_HEROINFO(MSG_DBSERVER_HEROINFO push)
    {
        foreach (var hero in push.Data)
        {
            AddHero(hero);
        }
        SelfSceneController.GetInstance().ShowHero();
        HeroSyncSys.GetInstance().SetHeroMsgData(push);
        HeroMapSys.GetInstance().SetAllMapData(push);
    }

    private void ON_MSG_NOTICE_ADD_HERO(MSG_NOTICE_ADD_HERO notice)
    {
        foreach (var hero in notice.Data)
        {
            AddHero(hero);
            AddNewHero(hero.HeroId); // remembers that the player hasn't looked at the hero yet
        }
        HeroSyncSys.GetInstance().InitSyncList();
        Post(SysMessageTypes.SMT_Hero_Refresh, _heroesAdded, notice);
    }

    private void ON_MSG_NOTICE_REMOVE_HERO(MSG_NOTICE_REMOVE_HERO notice)
    {
        foreach (var id in notice.HeroId)
        {
            RemoveHero(id);
        }
        Post(SysMessageTypes.SMT_Hero_Refresh, _heroesRemoved);
    }

    private void ON_MSG_RESP_HERO_BIND_BUILDBASE(MSG_RESP_HERO_BIND_BUILDBASE reply)
    {
        if (reply.RetCode == 0)
        {
            SetGuard(reply.HeroId, reply.BaseId);
        }
        Post(SysMessageTypes.SMT_Hero_Bind, reply.RetCode, reply.HeroId);
    }

    private void ON_MSG_RESP_HERO_UNBIND_BUILDBASE(MSG_RESP_HERO_UNBIND_BUILDBASE reply)
    {
        if (reply.RetCode == 0)
        {
            UnbindHero(reply.HeroId);
            return;
        }
        Post(SysMessageTypes.SMT_Hero_UnBind, reply.RetCode, reply.HeroId);
    }

    /// <summary>Makes a hero guard a building. The building's former guard leaves.</summary>
    private void SetGuard(int heroId, int baseId)
    {
        if (GetHeroDataByBaseId(baseId) is { } guard && guard.HeroId != heroId)
        {
            LeaveBuilding(guard);
            aRaceRelationShip.ResetHeroBase(guard); // removes the hero, who guards nothing now
        }
        if (GetHeroDataByHeroId(heroId) is { } hero)
        {
            var formerBuilding = hero.BaseId;
            if (formerBuilding != 0)
            {
                LeaveBuilding(hero);
                LayoutManagerSys.GetInstance().UpdateBuilding(formerBuilding);
            }
            hero.BaseId = baseId;
            if (formerBuilding == 0)
            {
                aRaceRelationShip.ResetHeroBase(hero); // adds the hero, who guarded nothing before
            }
            SelfSceneController.GetInstance().AddHero(baseId, heroId);
        }
        LayoutManagerSys.GetInstance().UpdateBuilding(baseId);
    }
}
