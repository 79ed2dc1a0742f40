namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the contents of reward boxes.</summary>
public sealed class GiftInfoMgr
{
    public GiftInfoList aInfoList = SchemeTable.Read<GiftInfoList>();

    /// <summary>Returns the contents of a reward box; null for other items, and for boxes whose contents are in <see cref="DropInfoMgr"/>.</summary>
    public GiftInfo? GetGiftInfo(int Id) => aInfoList._List.GetValueOrDefault(Id);
}
