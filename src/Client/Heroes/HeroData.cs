using HeroMsg;

namespace Vantor.Sys.Hero;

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

    public ushort Level = 1;

    public ushort Exp;

    /// <summary>The last level at which he has broken through, or 0. Until he has, he can't rise above such a level.</summary>
    public int BreakLv;

    public int RuneId;

    /// <summary>The player has collected the reward for the hero's story.</summary>
    public bool Rewarded;

    public bool IsOwned => StatusId >= Owned;

    public static HeroData Of(HERO_INFO info) => new()
    {
        HeroId = info.HeroId,
        BaseId = info.BaseId,
        Star = (ushort)info.Star,
        Level = (ushort)info.Level,
        Exp = (ushort)info.Exp,
        BreakLv = info.BreakLevel,
        RuneId = info.RuneId,
        Rewarded = info.GotRewards != 0,
    };

    /// <summary>To show what he would be worth with another level or star.</summary>
    public HeroData Clone() => (HeroData)MemberwiseClone();
}
