using Vantor.Sys.Hero.Data;

namespace Vantor.Sys.Hero;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HeroSyncSys
{
    /// <summary>Returns the hero's level in battles.</summary>
    public ushort GetHeroLevelBySync(HeroData hero) => hero.Sync ? GetSyncLevel() : hero.Level;

    /// <summary>Whether the resonance crystal's slot with this number is unlocked.</summary>
    public bool ExitsSlot(int Slot) => GetSlotData(Slot) != null;
}
