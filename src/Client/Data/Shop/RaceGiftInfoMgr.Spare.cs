namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class RaceGiftInfoMgr
{
    /// <summary>Returns the prices of the card draws for a race, and the required level; null if there are none.</summary>
    /// <param name="GiftId">1 for heroes of all races; otherwise the number of the race plus 1.</param>
    public RaceGiftInfo? GetRaceGiftInfo(int GiftId) => _RaceGiftListInfo._List.Find(gift => gift.GiftId == GiftId);
}
