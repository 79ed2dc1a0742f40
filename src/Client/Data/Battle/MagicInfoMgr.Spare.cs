namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MagicInfoMgr
{
    private const int _unlockedByCore = 1;

    public List<MagicInfo> GetDefenseMagicInfoList() => DefenseMagicInfoList;

    public List<MagicSlotInfo> GetMagicSlotInfoList() => _MagicInfoList._SlotList;

    public List<MagicInfo> GetAttackMagicInfoList() => AttackMagicInfoList;

    /// <summary>Returns the marks of the spells that the core unlocks at this level; null for none. All levels of a spell share its mark.</summary>
    public List<int>? GetCoreCrystalInfluence(int CoreCrystalLevel) => (CoreCrystalInfluence ??= MagicLevelInfoList.Values
        .Where(level => level is { Lv: 1, Unlock: _unlockedByCore })
        .GroupBy(level => level.UnlockValue1, level => level.Mark)
        .ToDictionary(core => core.Key, core => core.ToList()))
        .GetValueOrDefault(CoreCrystalLevel);
}
