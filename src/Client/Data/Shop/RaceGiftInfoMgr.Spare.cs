namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class RaceGiftInfoMgr
{
    /// <summary>Returns a kind of card draws, or null.</summary>
    /// <param name="GiftId">1 for heroes of all races; otherwise the number of the race plus 1.</param>
    public RaceGiftInfo? GetRaceGiftInfo(int GiftId) => _RaceGiftListInfo._List.Find(gift => gift.GiftId == GiftId);
}
