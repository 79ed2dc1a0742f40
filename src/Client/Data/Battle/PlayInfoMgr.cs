namespace Vantor.Data.Scheme.Mgr;

/// <summary>Scenes that are played by themselves, round by round.</summary>
public sealed class PlayInfoMgr
{
    public PlayInfoList aPlayInfoList = SchemeTable.Empty<PlayInfoList>();

    public RoundInfo? GetRoundInfo(int Id) => aPlayInfoList._List.GetValueOrDefault(Id);
}
