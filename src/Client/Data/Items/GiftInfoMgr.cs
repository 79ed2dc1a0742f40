namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the contents of reward boxes.</summary>
public sealed class GiftInfoMgr
{
    public GiftInfoList aInfoList = SchemeTable.Read<GiftInfoList>();

    public GiftInfo? GetGiftInfo(int Id) => aInfoList._List.GetValueOrDefault(Id);
}
