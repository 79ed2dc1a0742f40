using HeroMsg;
using Vantor.Sys.Hero.Data;
using Vantor.Sys.Item;

namespace Vantor.Sys.Hero;

/// <summary>
/// The system of the handbook. Each hero can have a page in it, which strengthens the hero. The handbook's own level strengthens all heroes.
/// </summary>
public sealed class HeroMapSys : Sys_Singleton<HeroMapSys>, ISubSys
{
    /// <summary>For each race, the total bonuses from the pages of its heroes; cached until a page changes.</summary>
    private readonly Dictionary<int, HeroMapLevelInfo> HeroMapLevelInfoList = [];

    /// <summary>The handbook's level and experience.</summary>
    private MSG_NOTICE_HANDHOOK AllMapData = new();

    /// <summary>What the player can do for a hero's page.</summary>
    public enum Step
    {
        None = 0,
        /// <summary>The hero can be added to the handbook.</summary>
        Activate = 1,
        /// <summary>The hero's page can reach its next level.</summary>
        Upgrade = 2,
    }

    /// <summary>Level of the handbook itself, not of a hero's page.</summary>
    public int Level => GetAllMapData().HandhookLevel;

    /// <summary>Total experience of the handbook. New levels don't use it up.</summary>
    public int Exp => GetAllMapData().HandhookExp;

    public void RegisterMessageCallback()
    {
        Hear(MSG_NOTICE_HANDHOOK.Parser, ON_MSG_NOTICE_HANDHOOK);
        Hear(MSG_RESP_HANDHOOK_ACTIVATE.Parser, ON_MSG_RESP_HANDHOOK_ACTIVATE);
        Hear(MSG_RESP_HANDHOOK_UPGRADE.Parser, ON_MSG_RESP_HANDHOOK_UPGRADE);
        Hear(MSG_RESP_HANDHOOK_LEVEL_UPGRADE.Parser, ON_MSG_RESP_HANDHOOK_LEVEL_UPGRADE);
    }

    public void Clear()
    {
        AllMapData = new();
        HeroMapLevelInfoList.Clear();
    }

    /// <summary>Returns the handbook's level and experience.</summary>
    public MSG_NOTICE_HANDHOOK GetAllMapData() => AllMapData;

    /// <summary>Takes over the handbook's level and experience from the message about heroes, which comes at login.</summary>
    public void SetAllMapData(MSG_DBSERVER_HEROINFO push) => AllMapData = new() { HandhookLevel = push.HandhookLevel, HandhookExp = push.HandhookExp };

    /// <summary>Returns the level of a hero's page: 0 if the hero isn't in the handbook yet, -1 if the player doesn't have the hero.</summary>
    public int GetHeroMapLevel(int HeroId) => HeroSys.GetInstance().GetHeroDataByHeroId(HeroId)?.MapLevel ?? -1;

    /// <summary>Returns what the player can do for the hero's page now.</summary>
    public Step CanHeroUpgrade(HeroData hero)
    {
        if (hero.IsGuest)
        {
            return Step.None;
        }
        if (hero.MapLevel == 0)
        {
            return Step.Activate;
        }
        return SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapLevelInfo(hero.HeroId, hero.MapLevel + 1) is { } next
            && hero.Star >= next.RankLv && ItemSys.GetInstance().GetItemCount(next.ItemId) >= next.ItemNum ? Step.Upgrade : Step.None;
    }

    /// <summary>Returns what the player can do for the hero's page now; None if the player doesn't have the hero.</summary>
    public Step CanHeroUpgrade(int HeroId) => HeroSys.GetInstance().GetHeroDataByHeroId(HeroId) is { } hero ? CanHeroUpgrade(hero) : Step.None;

    /// <summary>Whether a hero of the race can be added to the handbook, or a hero's page can be upgraded.</summary>
    /// <param name="race">Number of the race; -1 for all races.</param>
    public bool CanUpgrade(int race = -1) =>
        PlayerSys.GetInstance().CheckFunctionOpened(Feature.HeroHandbook)
        && HeroSys.GetInstance().GetHeroList().Exists(hero => (race == -1 || RaceOf(hero) == race) && CanHeroUpgrade(hero) != Step.None);

    /// <summary>Returns the player's heroes of a race that have a page.</summary>
    public List<HeroData> GetHeroDataListByRace(int race) => HeroSys.GetInstance().GetHeroList().FindAll(hero => hero.MapLevel > 0 && RaceOf(hero) == race);

    /// <summary>Returns the bonuses from the hero's page: only zeros if there is no page, null if the table lacks the page's level.</summary>
    public HeroMapLevelInfo? GetRaceMapByHeroId(int HeroId) => GetHeroMapLevel(HeroId) is > 0 and var level
        ? SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapLevelInfo(HeroId, level) : new();

    /// <summary>Returns the total bonuses from the pages of a race's heroes, for display. Each page only strengthens its own hero.</summary>
    public HeroMapLevelInfo GetRaceMap(int race)
    {
        if (HeroMapLevelInfoList.TryGetValue(race, out var cached))
        {
            return cached;
        }
        var total = HeroMapLevelInfoList[race] = new();
        foreach (var hero in GetHeroDataListByRace(race))
        {
            if (SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapLevelInfo(hero.HeroId, hero.MapLevel) is { } page)
            {
                total.Hp += page.Hp;
                total.Atk += page.Atk;
                total.Armor += page.Armor;
                total.Crit += page.Crit;
                total.Move += page.Move;
                total.Cooldown += page.Cooldown;
                total.Hit += page.Hit;
                total.Dodge += page.Dodge;
            }
        }
        return total;
    }

    /// <summary>Asks the server to add a hero's page to the handbook.</summary>
    public void RequestActivateMap(int HeroId) => SendOnce<MSG_RESP_HANDHOOK_ACTIVATE>(new MSG_REQUEST_HANDHOOK_ACTIVATE { HeroId = HeroId });

    /// <summary>Requests the next level of a hero's page.</summary>
    public void RequestUpgrade(int HeroId) => SendOnce<MSG_RESP_HANDHOOK_UPGRADE>(new MSG_REQUEST_HANDHOOK_UPGRADE { HeroId = HeroId });

    /// <summary>Requests the next level of the handbook, for servers that don't raise it by themselves.</summary>
    public void RequestLevelUpgrade() => Send(new MSG_REQUEST_HANDHOOK_LEVEL_UPGRADE());

    /// <summary>Returns the number of the hero's race; 0 if the hero isn't in the design table.</summary>
    public static int RaceOf(HeroData hero) => SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)?.Race ?? 0;

    /// <summary>Takes over the new level of a hero's page, and the handbook experience that it brings.</summary>
    private void SetPage(int code, int heroId, int level, int experience)
    {
        if (code == 0 && HeroSys.GetInstance().GetHeroDataByHeroId(heroId) is { } hero)
        {
            hero.MapLevel = (short)level;
            AllMapData.HandhookExp += experience;
            HeroMapLevelInfoList.Clear();
        }
    }

    private void ON_MSG_RESP_HANDHOOK_ACTIVATE(MSG_RESP_HANDHOOK_ACTIVATE reply)
    {
        SetPage(reply.RetCode, reply.HeroId, level: 1, reply.AddHandbookExp);
        Post(SysMessageTypes.SMT_HeroMap_Activate, reply.RetCode, reply.HeroId);
    }

    private void ON_MSG_RESP_HANDHOOK_UPGRADE(MSG_RESP_HANDHOOK_UPGRADE reply)
    {
        SetPage(reply.RetCode, reply.HeroId, reply.HeroHandhookLevel, reply.AddHandbookExp);
        Post(SysMessageTypes.SMT_HeroMap_Upgrade, reply.RetCode, reply.HeroId);
    }

    private void ON_MSG_RESP_HANDHOOK_LEVEL_UPGRADE(MSG_RESP_HANDHOOK_LEVEL_UPGRADE reply)
    {
        if (reply.RetCode == 0)
        {
            AllMapData.HandhookLevel = reply.Level;
        }
        Post(SysMessageTypes.SMT_HeroMap_ALL_Upgrade, reply.RetCode);
    }

    /// <summary>Takes over the handbook's state. Posts 1 if the handbook has reached a new level, otherwise 0.</summary>
    private void ON_MSG_NOTICE_HANDHOOK(MSG_NOTICE_HANDHOOK notice)
    {
        var hasRisen = notice.HandhookLevel > Level;
        AllMapData = notice;
        Post(SysMessageTypes.SMT_HeroMap_Refresh, hasRisen ? 1 : 0);
    }
}
