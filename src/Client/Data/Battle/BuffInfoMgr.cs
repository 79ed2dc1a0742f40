namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of buffs: good or harmful effects on units in battle.</summary>
public sealed partial class BuffInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public BuffInfoList aBuffInfoList = SchemeTable.CreateEmpty<BuffInfoList>();

    public BuffInfo? GetBuffInfo(int Id) => aBuffInfoList._List.GetValueOrDefault(Id);
}
