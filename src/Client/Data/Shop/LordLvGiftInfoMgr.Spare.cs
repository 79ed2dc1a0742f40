namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class LordLvGiftInfoMgr
{
    public LordLvGiftInfo? GetLordLvGiftInfo(int id) => aInfoList._List.GetValueOrDefault(id);

    public LordLvGiftInfo? GetMaxLordLvGiftInfo() => GetLordLvGiftInfo(aInfoList._List.Count);
}
