namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MiniMapInfoMgr
{
    public Dictionary<int, MiniMapInfo> GetAll() => aMiniMapInfoList._List;
}
