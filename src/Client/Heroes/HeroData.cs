using HeroMsg;
using Vantor.Sys.Activity;

namespace Vantor.Sys.Hero.Data;

/// <summary>A hero or a soldier of the player. Lists of heroes also have records of those whom he doesn't own yet.</summary>
public class HeroData
{
    // Why a hero is listed whom the player doesn't own.
    public const sbyte Owned = 1;
    public const sbyte NothingCollected = -1;
    public const sbyte CardInBag = -2;
    public const sbyte EnoughFragments = -3;
    public const sbyte SomeFragments = -4;

    public sbyte StatusId = Owned;

    public int HeroId;

    /// <summary>The building where he stands, by the server's number; 0 for none.</summary>
    public int BaseId;

    public ushort Star = 1;

    public ushort Exp;

    /// <summary>The level of his page in the handbook; 0 without one.</summary>
    public short MapLevel;

    public int RuneId;

    public int RuneLevel;

    /// <summary>The player has collected the reward for the hero's story.</summary>
    public bool Rewarded;

    private ushort _Level = 1;
    private int _BreakLv;

    public bool IsOwned => StatusId >= Owned;

    /// <summary>He is only lent, and can't be raised.</summary>
    public bool IsGuest => IsLent(HeroId);

    /// <summary>He has a place in the resonance. Copies of him and heroes of others never have.</summary>
    public bool Sync => HeroSyncSys.GetInstance().HasSync(HeroId) && HeroSys.GetInstance().GetHeroDataByHeroId(HeroId) == this;

    /// <summary>The level that he has reached himself.</summary>
    public ushort RawLevel => _Level;

    /// <summary>The last level at which he has broken through himself, or 0. Until he has, he can't rise above such a level.</summary>
    public int RawBreakLv => _BreakLv;

    /// <summary>The level that he fights with: in the resonance it is that of the guards.</summary>
    public ushort Level
    {
        get => Sync ? HeroSyncSys.GetInstance().GetSyncLevel() : _Level;
        set => _Level = value;
    }

    /// <summary>The breakthrough that he fights with.</summary>
    public int BreakLv
    {
        get => Sync ? HeroSyncSys.GetInstance().GetSyncBreakLv() : _BreakLv;
        set => _BreakLv = value;
    }

    /// <summary>The server lends him to the player, or he stands for another hero, as the guests of others do.</summary>
    public static bool IsLent(int HeroId) => Activity_LimitHeroSys.GetInstance().IsLimitHero(HeroId) || SchemeMgr.singleton.GetHeroInfoMgr().GetRealHeroId(HeroId) != 0;

    public static HeroData Of(HERO_INFO info) => new()
    {
        HeroId = info.HeroId,
        BaseId = info.BaseId,
        Star = (ushort)info.Star,
        Level = (ushort)info.Level,
        Exp = (ushort)info.Exp,
        BreakLv = info.BreakLevel,
        MapLevel = (short)(info.ActivateHandbook ? Math.Max(0, info.HeroHandhookLevel) : 0),
        RuneId = info.RuneId,
        RuneLevel = info.RuneLv,
        Rewarded = info.GotRewards != 0,
    };

    /// <summary>
    /// To show what he would be worth with another level or star. The copy has the level that he fights with as its own, and neither
    /// page nor reward: for a hero of the player the handbook is asked.
    /// </summary>
    public HeroData Clone()
    {
        var copy = (HeroData)MemberwiseClone();
        (copy._Level, copy._BreakLv) = (Level, BreakLv);
        (copy.MapLevel, copy.Rewarded) = (0, false);
        return copy;
    }
}
