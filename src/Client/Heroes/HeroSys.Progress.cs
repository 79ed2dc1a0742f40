using HeroMsg;
using Vantor.Sys.Hero.Data;
using Vantor.Sys.Item;

namespace Vantor.Sys.Hero;

/// <content>The part that upgrades heroes: by levels, some of which need a breakthrough, and by stars.</content>
public sealed partial class HeroSys
{
    /// <summary>Ids of the heroes that the player hasn't looked at yet.</summary>
    private readonly HashSet<int> NewHeroList = [];

    /// <summary>Whether the player hasn't looked at the hero yet.</summary>
    public bool IsNewHero(int HeroId) => NewHeroList.Contains(HeroId);

    /// <summary>Remembers that the player hasn't looked at the hero yet.</summary>
    public void AddNewHero(int HeroId) => NewHeroList.Add(HeroId);

    /// <summary>Remembers that the player has looked at the hero.</summary>
    public void RemoveNewHeroList(int HeroId) => NewHeroList.Remove(HeroId);

    /// <summary>Remembers that the player has looked at all heroes.</summary>
    public void ClearNewHeroList() => NewHeroList.Clear();

    /// <summary>Whether any hero can get a star now.</summary>
    public bool CanUpgrade() => HeroList.Exists(CanUpgrade);

    /// <summary>Whether the hero can get another star now. Always false for guest heroes.</summary>
    public bool CanUpgrade(HeroData hero) =>
        !hero.IsGuest && SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)?.StartInfoList.ElementAtOrDefault(hero.Star) is { } next
        && (next.UpStarItem ?? []).TrueForAll(static cost => ItemSys.GetInstance().GetItemCount(cost.ItemId) >= cost.ItemNum)
        && (next.UpStarRes ?? []).TrueForAll(static cost => PlayerSys.GetInstance().GetPlayerResource()[(ResourceType)cost.ResourceType] >= cost.Num);

    /// <summary>Returns the breakthrough that the hero needs before gaining another level; null if none is due.</summary>
    public static BreakLvInfo? GetDueBreakthrough(HeroData hero) =>
        HeroLevels.DueBreak(SchemeMgr.singleton.GetBreakLvInfoMgr()._HeroBreakLvInfoList, hero.HeroId, hero.Level, hero.BreakLv);

    /// <param name="Exp">The experience that the next level costs.</param>
    public void UpgradeHeroLevel(int HeroId, int Exp) => SendOnce<MSG_RESP_LEVEL_UP>(new MSG_REQUEST_LEVEL_UP { HeroId = HeroId, Exp = Exp });

    public void UpgradeHeroStar(int HeroId) => SendOnce<MSG_RESP_STAR_UP>(new MSG_REQUEST_STAR_UP { HeroId = HeroId });

    /// <summary>Resets the hero to level 1, and refunds what the levels have cost. For high levels, the reset costs gems.</summary>
    public void ResetLevel(int HeroId) => SendOnce<MSG_RESP_LEVEL_RESET>(new MSG_REQUEST_LEVEL_RESET { HeroId = HeroId });

    /// <summary>Claims the reward for the hero's story.</summary>
    public void RequestHeroReward(int HeroId) => SendOnce<MSG_RESP_HEROS_REWARDS>(new MSG_REQUEST_HEROS_REWARDS { HeroId = HeroId });

    private void RegisterProgress()
    {
        Hear(MSG_RESP_LEVEL_UP.Parser, ON_MSG_RESP_LEVEL_UP);
        Hear(MSG_RESP_STAR_UP.Parser, ON_MSG_RESP_STAR_UP);
        Hear(MSG_RESP_LEVEL_RESET.Parser, ON_MSG_RESP_LEVEL_RESET);
        Hear(MSG_RESP_SOUL.Parser, ON_MSG_RESP_SOUL);
        Hear(MSG_RESP_BREAK_LEVEL.Parser, ON_MSG_RESP_BREAK_LEVEL);
        Hear(MSG_RESP_HEROS_REWARDS.Parser, ON_MSG_RESP_HEROS_REWARDS);
    }

    /// <summary>Returns the hero that an answer changes; null if the server has refused.</summary>
    private HeroData? FindChangedHero(int code, int heroId) => code == 0 ? GetHeroDataByHeroId(heroId) : null;

    private void ON_MSG_RESP_LEVEL_UP(MSG_RESP_LEVEL_UP reply)
    {
        if (FindChangedHero(reply.RetCode, reply.HeroId) is { } hero)
        {
            hero.Exp = (ushort)reply.Exp;
            hero.Level = (ushort)reply.Level;
            SchemeMgr.singleton.GetBreakLvInfoMgr().GetBreakLvInfo2(hero.HeroId, reply.Level, out var passedBreakLevel);
            // A hero who has reached this level has made all breakthroughs below it.
            hero.BreakLv = Math.Max(hero.RawBreakLv, passedBreakLevel);
            HeroSyncSys.GetInstance().InitSyncList(); // other heroes can get their levels from this one, through the resonance crystal
        }
        Post(SysMessageTypes.SMT_Hero_UpgradeLevel, reply.RetCode, reply.HeroId);
    }

    private void ON_MSG_RESP_STAR_UP(MSG_RESP_STAR_UP reply)
    {
        if (FindChangedHero(reply.RetCode, reply.HeroId) is { } hero)
        {
            hero.Star = (ushort)reply.Star;
        }
        Post(SysMessageTypes.SMT_Hero_UpgradeStar, reply.RetCode, reply.HeroId);
    }

    private void ON_MSG_RESP_LEVEL_RESET(MSG_RESP_LEVEL_RESET reply)
    {
        if (FindChangedHero(reply.RetCode, reply.HeroId) is { } hero)
        {
            hero.Exp = (ushort)reply.Exp;
            hero.Level = (ushort)reply.Level;
            hero.BreakLv = reply.BreakLevel;
            HeroSyncSys.GetInstance().InitSyncList();
        }
        Post(SysMessageTypes.SMT_Hero_ResetLevel, reply.RetCode, reply.HeroId);
    }

    /// <summary>Passes on the answer to a request whose purpose is unknown. The local servers never send this answer.</summary>
    private void ON_MSG_RESP_SOUL(MSG_RESP_SOUL reply) => Post(SysMessageTypes.SMT_Hero_SOUL, reply.RetCode);

    private void ON_MSG_RESP_BREAK_LEVEL(MSG_RESP_BREAK_LEVEL reply)
    {
        if (FindChangedHero(reply.RetCode, reply.HeroId) is { } hero)
        {
            hero.BreakLv = reply.BreakLevel;
            HeroSyncSys.GetInstance().InitSyncList();
        }
        Post(SysMessageTypes.SMT_Hero_Break, reply.RetCode, reply);
    }

    private void ON_MSG_RESP_HEROS_REWARDS(MSG_RESP_HEROS_REWARDS reply)
    {
        if (reply.RetCode == 0)
        {
            GetHeroDataByHeroId(reply.HeroId)?.Rewarded = true;
            Post(SysMessageTypes.SMT_Hero_Reward, reply.HeroId);
        }
    }
}
