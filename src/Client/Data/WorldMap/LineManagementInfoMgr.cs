namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the servers, also called lines.</summary>
public sealed class LineManagementInfoMgr
{
    public LineManagementInfoList aInfoList = SchemeTable.Read<LineManagementInfoList>();

    /// <summary>Returns a server; null if the table doesn't have it.</summary>
    public LineManagementInfo? GetLineInfo(int Id) => aInfoList._List.GetValueOrDefault(Id);
}
