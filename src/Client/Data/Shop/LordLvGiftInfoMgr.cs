namespace Vantor.Data.Scheme.Mgr;

/// <summary>Gifts for the player's levels, numbered from 1.</summary>
public sealed partial class LordLvGiftInfoMgr
{
    public LordLvGiftInfoList aInfoList = SchemeTable.Read<LordLvGiftInfoList>();

    /// <summary>The last gift in the table that this level has reached.</summary>
    public LordLvGiftInfo? GetActiveLordLvGiftInfoByLv(int lv) => aInfoList._List.Values.LastOrDefault(gift => gift.Lv <= lv);
}
