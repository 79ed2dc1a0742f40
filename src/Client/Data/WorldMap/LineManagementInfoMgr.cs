namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the servers' names, and of the loads above which a server counts as busy or crowded.</summary>
public sealed class LineManagementInfoMgr
{
    public LineManagementInfoList aInfoList = SchemeTable.Read<LineManagementInfoList>();

    public LineManagementInfo? GetLineInfo(int Id) => aInfoList._List.GetValueOrDefault(Id);
}
