namespace Vantor.Data.Scheme.Mgr;

/// <summary>Scenes that are played by themselves, round by round.</summary>
public sealed partial class PlayInfoMgr
{
    public PlayInfoList aPlayInfoList = SchemeTable.Empty<PlayInfoList>();
}
