namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class LordLvGiftInfoMgr
{
    /// <summary>Returns the gift with this id. The id isn't a player level.</summary>
    public LordLvGiftInfo? GetLordLvGiftInfo(int id) => aInfoList._List.GetValueOrDefault(id);

    /// <summary>Returns the last gift, or null. The ids are counted from 1 without gaps.</summary>
    public LordLvGiftInfo? GetMaxLordLvGiftInfo() => GetLordLvGiftInfo(aInfoList._List.Count);
}
