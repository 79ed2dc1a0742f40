using HeroMsg;
using Vantor.Controller.Sound;
using Vantor.Sys.Activity;
using Vantor.Sys.LayoutManager;
using Vantor.Tools;

namespace Vantor.Sys.Hero;

/// <summary>The player's heroes, and the buildings that they guard. A building has one guard at most.</summary>
public sealed partial class HeroSys : Sys_Singleton<HeroSys>, ISubSys
{
    private readonly List<HeroData> _HeroList = [];

    /// <summary>Whether the player is told once a day only what his guards gain from their races.</summary>
    public OnceADayShow RaceRelationShip_OneDayShow { get; } = new("ShowRaceRelationShipTip2", "ShowRaceRelationShipTip2_NextTime");

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_HEROINFO.Parser, ON_MSG_DBSERVER_HEROINFO);
        Hear(MSG_RESP_HERO_BIND_BUILDBASE.Parser, ON_MSG_RESP_HERO_BIND_BUILDBASE);
        Hear(MSG_RESP_HERO_UNBIND_BUILDBASE.Parser, ON_MSG_RESP_HERO_UNBIND_BUILDBASE);
        Hear(MSG_NOTICE_ADD_HERO.Parser, ON_MSG_NOTICE_ADD_HERO);
        Hear(MSG_NOTICE_REMOVE_HERO.Parser, ON_MSG_NOTICE_REMOVE_HERO);
        RegisterProgress();
    }

    public void Clear() => _HeroList.Clear();

    public List<HeroData> GetHeroList() => _HeroList;

    public HeroData? GetHeroDataByHeroId(int HeroId) => _HeroList.Find(hero => hero.HeroId == HeroId);

    /// <summary>Who guards a building, by the server's number of it.</summary>
    public HeroData? GetHeroDataByBaseId(int BaseId) => _HeroList.Find(hero => hero.BaseId == BaseId);

    /// <summary>The highest level of a hero, or 0.</summary>
    public int GetHeroMaxLevel() => _HeroList.Select(static hero => (int)hero.Level).DefaultIfEmpty().Max();

    /// <summary>Some hero guards nothing.</summary>
    public bool HasUnBindHero() => _HeroList.Exists(hero => hero.BaseId == 0);

    public void BindHero(int HeroId, int BaseId) =>
        Send(new MSG_REQUEST_HERO_BIND_BUILDBASE { HeroId = HeroId, BaseId = BaseId });

    public void UnBindHero(int HeroId, int BaseId)
    {
        SoundController.singleton.UnloadBankStartWithName($"Hero_{HeroId}_");
        Send(new MSG_REQUEST_HERO_UNBIND_BUILDBASE { HeroId = HeroId, BaseId = BaseId });
    }

    /// <summary>A hero has left his building.</summary>
    public void UnbindHero(int HeroId)
    {
        if (GetHeroDataByHeroId(HeroId) is not { BaseId: not 0 } hero)
        {
            return;
        }
        var left = hero.BaseId;
        Leave(hero);
        Post(SysMessageTypes.SMT_Hero_UnBind, 0, HeroId);
        LayoutManagerSys.GetInstance().UpdateBuilding(left);
    }

    /// <summary>A hero is the player's no longer.</summary>
    public void RemoveHero2(int HeroId)
    {
        RemoveHero(HeroId);
        Post(SysMessageTypes.SMT_Hero_Refresh, 1, HeroId);
    }

    /// <summary>Every hero guards what the layout in use says.</summary>
    public void ResetHeroBase()
    {
        var layouts = LayoutManagerSys.GetInstance();
        var places = layouts.GetLayout(layouts.CurLayoutId)?.Data;
        foreach (var hero in _HeroList)
        {
            hero.BaseId = (int)(places?.FirstOrDefault(place => place.HeroId == hero.HeroId)?.IndexID ?? 0);
        }
    }

    private void RemoveHero(int HeroId)
    {
        UnbindHero(HeroId);
        _HeroList.RemoveAll(hero => hero.HeroId == HeroId);
    }

    private static void Leave(HeroData hero)
    {
        SelfSceneController.GetInstance().RemoveHero(hero.BaseId);
        LayoutManagerSceneController.GetInstance().RemoveHero(hero.BaseId);
        hero.BaseId = 0;
    }

    private void Add(HERO_INFO info)
    {
        if (SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(info.HeroId)?.Type != (int)HeroType.HT_ARMY)
        {
            return;
        }
        Activity_LimitHeroSys.GetInstance().AddLimitHero(info);
        var hero = HeroData.Of(info);
        var known = _HeroList.FindIndex(other => other.HeroId == hero.HeroId);
        if (known < 0)
        {
            _HeroList.Add(hero);
            return;
        }
        _HeroList[known] = hero;
    }

    private void ON_MSG_DBSERVER_HEROINFO(MSG_DBSERVER_HEROINFO push)
    {
        foreach (var hero in push.Data)
        {
            Add(hero);
        }
        SelfSceneController.GetInstance().ShowHero();
        HeroSyncSys.GetInstance().SetHeroMsgData(push);
        HeroMapSys.GetInstance().SetAllMapData(push);
    }

    private void ON_MSG_NOTICE_ADD_HERO(MSG_NOTICE_ADD_HERO notice)
    {
        foreach (var hero in notice.Data)
        {
            Add(hero);
            NewHeroList.Add(hero.HeroId);
        }
        Post(SysMessageTypes.SMT_Hero_Refresh, 0, notice);
    }

    private void ON_MSG_NOTICE_REMOVE_HERO(MSG_NOTICE_REMOVE_HERO notice)
    {
        foreach (var id in notice.HeroId)
        {
            RemoveHero(id);
        }
        Post(SysMessageTypes.SMT_Hero_Refresh, 1);
    }

    private void ON_MSG_RESP_HERO_BIND_BUILDBASE(MSG_RESP_HERO_BIND_BUILDBASE reply)
    {
        if (reply.RetCode == 0)
        {
            Guard(reply.HeroId, reply.BaseId);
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

    /// <summary>Whoever guarded the building leaves it, and the hero leaves his old one.</summary>
    private void Guard(int heroId, int baseId)
    {
        if (GetHeroDataByBaseId(baseId) is { } guard && guard.HeroId != heroId)
        {
            Leave(guard);
        }
        if (GetHeroDataByHeroId(heroId) is { } hero)
        {
            var left = hero.BaseId;
            if (left != 0)
            {
                Leave(hero);
                LayoutManagerSys.GetInstance().UpdateBuilding(left);
            }
            hero.BaseId = baseId;
            SelfSceneController.GetInstance().AddHero(baseId, heroId);
            LayoutManagerSceneController.GetInstance().AddHero(baseId, heroId);
        }
        LayoutManagerSys.GetInstance().UpdateBuilding(baseId);
    }
}
