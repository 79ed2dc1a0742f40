namespace Vantor.Data.Scheme.Mgr;

/// <summary>The names of the servers, and the bounds of their load.</summary>
public sealed class LineManagementInfoMgr
{
    public LineManagementInfoList aInfoList = SchemeTable.Read<LineManagementInfoList>();

    public LineManagementInfo? GetLineInfo(int Id) => aInfoList._List.GetValueOrDefault(Id);
}
