namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the gifts for the player's levels.</summary>
public sealed partial class LordLvGiftInfoMgr
{
    public LordLvGiftInfoList aInfoList = SchemeTable.Read<LordLvGiftInfoList>();

    /// <summary>Returns the last gift in the table for which this level is high enough, or null.</summary>
    public LordLvGiftInfo? GetActiveLordLvGiftInfoByLv(int lv) => aInfoList._List.Values.LastOrDefault(gift => gift.Lv <= lv);
}
