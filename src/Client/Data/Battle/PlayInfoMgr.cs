namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of scripted sequences, in which units appear, move and act by themselves. Nothing plays them yet.</summary>
public sealed partial class PlayInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public PlayInfoList aPlayInfoList = SchemeTable.CreateEmpty<PlayInfoList>();
}
