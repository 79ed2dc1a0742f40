namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the notifications that a player can turn off.</summary>
public sealed class PushInfoMgr
{
    public PushInfoList _PushInfoList = SchemeTable.Read<PushInfoList>();

    public PushInfoList GetPushInfoList() => _PushInfoList;
}
