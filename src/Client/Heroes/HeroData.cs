using HeroMsg;
using Vantor.Sys.Activity;

namespace Vantor.Sys.Hero.Data;

/// <summary>A hero or soldier of a player, or a hero that the player doesn't have yet.</summary>
public class HeroData
{
    // Values of StatusId. Those below 0 tell what the player has collected for a hero that isn't owned yet.
    public const sbyte Owned = 1;
    public const sbyte NothingCollected = -1;

    /// <summary>The player has an item that can be exchanged for the hero.</summary>
    public const sbyte HeroItemInBag = -2;

    public const sbyte EnoughFragments = -3;
    public const sbyte SomeFragments = -4;

    /// <summary>Whether the player has the hero: <see cref="Owned"/>, or a value below 0 for what has been collected.</summary>
    public sbyte StatusId = Owned;

    public int HeroId;

    /// <summary>Id of the building that the hero guards; 0 for none.</summary>
    public int BaseId;

    public ushort Star = 1;

    /// <summary>Not used. Levels cost experience from the player's resources.</summary>
    public ushort Exp;

    /// <summary>Level of the hero's page in the handbook; 0 without a page.</summary>
    public short MapLevel;

    /// <summary>Id of the hero's rune; 0 for none.</summary>
    public int RuneId;

    public int RuneLevel;

    /// <summary>Whether the player has claimed the reward for the hero's story.</summary>
    public bool Rewarded;

    private ushort _Level = 1;
    private int _BreakLv;

    public bool IsOwned => StatusId >= Owned;

    /// <summary>Whether the hero is only a guest, who leaves after some days and can't be upgraded.</summary>
    public bool IsGuest => Activity_LimitHeroSys.GetInstance().IsLimitHero(HeroId);

    /// <summary>Whether the resonance crystal determines the hero's level. Always false for copies, and for heroes of other players.</summary>
    public bool Sync => HeroSyncSys.GetInstance().HasSync(HeroId) && HeroSys.GetInstance().GetHeroDataByHeroId(HeroId) == this;

    /// <summary>The hero's own level, without the resonance.</summary>
    public ushort RawLevel => _Level;

    /// <summary>The hero's own breakthrough level, without the resonance: the level at the last breakthrough, such as 40; 0 before the first one.</summary>
    public int RawBreakLv => _BreakLv;

    /// <summary>The hero's level in battles. In a slot of the resonance crystal, it is the level of the weakest hero who guards the crystal.</summary>
    public ushort Level
    {
        get => Sync ? HeroSyncSys.GetInstance().GetSyncLevel() : _Level;
        set => _Level = value;
    }

    /// <summary>The hero's breakthrough level in battles. In a slot of the resonance crystal, it is the breakthrough level of the crystal's weakest guard.</summary>
    public int BreakLv
    {
        get => Sync ? HeroSyncSys.GetInstance().GetSyncBreakLv() : _BreakLv;
        set => _BreakLv = value;
    }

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
    /// Copies the hero, to calculate values for another level or star. The copy has no handbook page, but <c>new HeroAttribute(copy)</c> still adds the
    /// bonuses from the page of the player's hero.
    /// </summary>
    public HeroData Clone()
    {
        var copy = (HeroData)MemberwiseClone();
        (copy._Level, copy._BreakLv) = (Level, BreakLv);
        (copy.MapLevel, copy.Rewarded) = (0, false);
        return copy;
    }
}
