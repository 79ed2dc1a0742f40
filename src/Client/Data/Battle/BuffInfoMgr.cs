namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of buffs, which are effects that last for some time.</summary>
public sealed partial class BuffInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public BuffInfoList aBuffInfoList = SchemeTable.CreateEmpty<BuffInfoList>();

    public BuffInfo? GetBuffInfo(int Id) => aBuffInfoList._List.GetValueOrDefault(Id);
}
