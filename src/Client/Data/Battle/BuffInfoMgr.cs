namespace Vantor.Data.Scheme.Mgr;

/// <summary>Effects that last.</summary>
public sealed partial class BuffInfoMgr
{
    public BuffInfoList aBuffInfoList = SchemeTable.Empty<BuffInfoList>();

    public BuffInfo? GetBuffInfo(int Id) => aBuffInfoList._List.GetValueOrDefault(Id);
}
