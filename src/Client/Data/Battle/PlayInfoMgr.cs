namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of scenes that play by themselves, round by round.</summary>
public sealed partial class PlayInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public PlayInfoList aPlayInfoList = SchemeTable.CreateEmpty<PlayInfoList>();
}
