namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class RaceGiftInfoMgr
{
    public RaceGiftInfo? GetRaceGiftInfo(int GiftId) => _RaceGiftListInfo._List.Find(gift => gift.GiftId == GiftId);
}
